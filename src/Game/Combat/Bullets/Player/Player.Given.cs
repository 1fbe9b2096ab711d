namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public abstract partial class VelkorShootSetData
{
    public Dictionary<string, string>? dataBase => objGetPower?.GetDictPower();

    /// <summary>One of the chances and strengths that its source gives to a bullet now, by its name.</summary>
    public object? GetDataSpecialDmg(string name) =>
        objGetPower?.GetPower(_powerUse) is { } gun ? typeof(SpecialDamage).GetField(name)?.GetValue(gun.Special) : null;

    /// <summary>The powers that it may take, and what each is counted from; none without such a source.</summary>
    public List<string>? data => objGetPower?.GetListPower();
}

public partial interface IGetPower
{
    /// <summary>Each power's name with that of its value before bonuses.</summary>
    Dictionary<string, string> GetDictPower() => [];

    List<string> GetListPower() => [];
}
