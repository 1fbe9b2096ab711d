namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss7;

/// <summary>The iron cruiser, in two forms.</summary>
public sealed class Boss7Action : Boss1Action
{
    protected override bool HasTenBars => true;

    /// <summary>The old cruiser shows no hits.</summary>
    protected override HitLook Look => HitLook.Hull;
}

public sealed class Boss7Collision() : SiegeCollision(AtHalf);

public sealed partial class MainGun : Boss1MainWeanponGun
{
}

public sealed class LaserGun : Boss1LaserGun;

public sealed class TargetGun : Boss1GunTarger;

/// <summary>On the iron cruiser's body: hears the last frame of its transform.</summary>
public sealed class ChangeAnim : Boss1ChangeAnimation;
