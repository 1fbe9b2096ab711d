using static Quorvel.Game.Combat.Act;

namespace Quorvel.Game.Combat;

/// <summary>What a step of an attack can do.</summary>
[Flags]
public enum Act
{
    Nothing = 0, Show = 1, StartAll = 2, StartFirst = 4, StartSecond = 8, StopAll = 16, StopFirst = 32, Resume = 64, ResumeLate = 128,
    BeginLook = 256, EndLook = 512, SecondAttack = 1024,

    /// <summary>The next step comes after a short burst, whether the guns are through or not.</summary>
    EndsSoon = 2048,
    AnyStart = StartAll | StartFirst | StartSecond,
}

/// <summary>The pose changes at once, all else after so many seconds.</summary>
public readonly record struct AttackStep(Act Acts, float After = 0)
{
    public bool Fires => (Acts & AnyStart) != 0;

    public static implicit operator AttackStep(Act acts) => new(acts);
}

/// <summary>The four steps of one kind of enemy's attack.</summary>
public sealed record AttackKind(AttackStep One, AttackStep Two, AttackStep Three, AttackStep Idle, bool CanBeStunned = false, bool HasTrial = false,
    bool IsLogged = false)
{
    public const string SmallFly = "Enemy2Normal_Ruoi";

    private static readonly AttackKind Usual = new(Show, Show | StartAll, Show | StopAll, Show | Resume);
    private static readonly AttackKind BigBug = new(Show, Show, Show | StartFirst, Show | SecondAttack, HasTrial: true);
    private static readonly AttackKind FiresOn = new(Show, Show | StartAll, Show, Show | Resume);
    private static readonly AttackKind AtOnce = new(StartAll, Nothing, Nothing, Nothing);
    private static readonly AttackKind Cube = new(Show, Nothing, Show | StartAll, Nothing);
    private static readonly AttackKind Homing = new(Show, new(StartAll, 0.05f), Show, Resume);

    private static readonly Dictionary<string, AttackKind> Kinds = new()
    {
        [SmallFly] = new(Show, Show | StartFirst, Nothing, Show | ResumeLate | StopFirst, HasTrial: true),
        ["Enemy1Elite_BoSungMay"] = Usual with { HasTrial = true },
        ["Enemy2Elite_OcXoay"] = Usual with { HasTrial = true },
        ["Enemy4Elite_BoTamNhiet"] = Usual with { Two = new(Show | StartAll | EndsSoon, 0.1f), HasTrial = true },
        ["Enemy5Elite_MuiTenXanh"] = new(Show, Show | BeginLook, Show | EndLook | StartAll, Show | Resume | StopAll, HasTrial: true),
        ["EnemyBigBug1"] = BigBug,
        ["EnemyBigBug2"] = BigBug,
        ["EnemySeahorseCrabAlien"] = FiresOn,
        ["EnemyOverTake"] = FiresOn,
        ["EnemyWaveShooter"] = new(Show, Show, new(Show | StartAll, 0.2f), Show | Resume),
        ["EnemyBlastBug"] = new(Show, Show, Show | StartAll, Show | Resume),
        ["EnemySpiderBlue"] = new(Show, Show, new(Show | StartFirst, 0.35f), Show | Resume),
        ["EnemyStatellite"] = new(Show, new(Show | StartAll, 0.75f), Show, Show, CanBeStunned: true),
        ["EnemyVirus"] = new(Show, Show | BeginLook | StartAll, Show | EndLook, Show | Resume),
        ["EnemyCrab"] = FiresOn with { Two = new(Show | StartAll, 0.2f) },
        ["EnemyMeteor"] = AtOnce,
        ["EnemyCubeShooter"] = AtOnce,
        ["EnemyCubeVortex"] = AtOnce with { Idle = Resume },
        ["EnemyNhenBabyClanWar"] = AtOnce with { Idle = Resume, IsLogged = true },
        ["EnemyCubeShooterEvent"] = Cube,
        ["EnemyCubeVortexEvent"] = Cube,
        ["EnemyInfraredHomingTurtle"] = Homing,
        ["EnemyBulletArrow"] = Homing,
    };

    public static IEnumerable<string> Names => Kinds.Keys;

    /// <summary>Every step of an unknown kind does nothing.</summary>
    public static AttackKind? Of(string kind) => Kinds.GetValueOrDefault(kind);

    /// <summary>From the first step to the first shot, when a step that does not fire lasts so long.</summary>
    public float SecondsToShot(float windUp) => One.Fires ? 0 : Two.Fires ? windUp + Two.After : 2 * windUp + Three.After;
}
