namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyBulletExtraLife
{
    public void SetNumberLifeExtra(int number) => numberLifeExtra = number;
}

/// <summary>Fires nothing; when told, it reports its end a while later.</summary>
public sealed class DeActiveBulletSlyte4 : BrxBaseShot
{
    private const float SecondsToEnd = 3.5f;

    public override void Shot()
    {
    }

    public void DeActive() => Delay(SecondsToEnd, FinishedShot);
}

/// <summary>Holds a place in a gun's list for an attack that an animation carries out.</summary>
public sealed class BrxAnimationShot : BrxBaseShot
{
    public override void Shot()
    {
    }
}
