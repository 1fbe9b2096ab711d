namespace Quorvel.Game.Combat;

/// <summary>What a pick-up is and how much of it.</summary>
public sealed class PuMonoData2021 : Behaviour
{
    /// <summary>A share for boosts, a number of lines for bullets, pieces for coins and cards.</summary>
    public float value = 1;

    private float? _given;

    /// <summary>What this one carries: the template's amount, or what its giver said.</summary>
    public float Now
    {
        get => _given ?? value;
        set => _given = value;
    }

    protected override void OnDisable() => _given = null;
}
