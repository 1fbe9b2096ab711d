namespace GAME_ZIZUR._7Zelto.Scripts.NewBarBoss.Boss11
{
    /// <summary>The old kraken in iron, with ten bars.</summary>
    public sealed class InheritBoss11Action : Quorvel.Game.Bosses.Boss9Action
    {
        protected override bool HasTenBars => true;
    }

    public sealed class BossCollisionZelto() : SiegeCollision(AtThird);
}

namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss9
{
    /// <summary>The reaper in iron, with ten bars.</summary>
    public sealed class Boss9Action : Boss7Action
    {
        protected override bool HasTenBars => true;
    }

    public sealed class Boss9Collision() : SiegeCollision(Never);
}
