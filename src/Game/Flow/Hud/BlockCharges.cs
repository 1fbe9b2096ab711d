namespace Quorvel.Game.Flow;

/// <summary>Small shields under the life bar: one for each hit that will still be blocked.</summary>
public sealed class HpBarBlockDmg : Behaviour
{
    public SceneObject[] shieldObj = [];

    private int _numShield;

    // It follows the ship in play, so a change of squad shows that squad's charges.
    protected override void OnUpdate()
    {
        var charges = Math.Min(shieldObj.Length, AllPlayerManager.Ship?.cntBlockDamage ?? 0);
        if (charges > _numShield) LoadShield(charges);
        else if (charges < _numShield) BreakShield();
    }

    public void LoadShield(int number)
    {
        _numShield = Math.Clamp(number, 0, shieldObj.Length);
        for (var i = 0; i < shieldObj.Length; i++) shieldObj[i].Active = i < _numShield;
    }

    public void BreakShield()
    {
        if (_numShield > 0) shieldObj[--_numShield].Active = false;
    }
}
