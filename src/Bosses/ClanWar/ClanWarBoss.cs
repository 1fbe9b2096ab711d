using System.Runtime.CompilerServices;

namespace Quorvel.Game.Bosses;

/// <summary>
/// A boss of the clan war: its phases follow a clock. In the war its health is the pool that the whole clan wears down, and only the server says
/// when it is dead; everywhere else it has health of its own.
/// </summary>
public abstract class ClanWarBoss : TimedPhaseBoss
{
    /// <summary>Each comes in with one more phase, and stays: what a long fight does to its figure.</summary>
    public SceneObject[] PhaseLooks = [];

    private const int BarsWithoutNumber = 100;

    /// <summary>How much stronger than in the first world whoever comes with the boss has to be for this squad.</summary>
    private static float _strength = 1;

    private int _bars, _shownPhase;

    /// <summary>What the clan at war shares.</summary>
    public static IClanPool Pool { get; } = Classes.MakeAllBelow<IClanPool>().Single();

    /// <summary>What one bar of the pool holds.</summary>
    public long hpTemp { get; private set; } = 1;

    /// <summary>What is left in the bar that is shown. Meanwhile <see cref="BossAction.number"/> counts the full ones behind it.</summary>
    public long currentHPTemp { get; private set; }

    /// <summary>The fight of the war itself.</summary>
    public static bool IsWar => ModeRules.Now.IsBossOfServer;

    private int PercentInBar => (int)(currentHPTemp * 100 / hpTemp);

    protected override void OnWake()
    {
        base.OnWake();
        _bars = number > 0 ? number : BarsWithoutNumber;
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ShowPhase(0);
        if (!IsWar) return;
        score = 0;
        MeasureSquad();
        hpTemp = Math.Max(1, Pool.Size / _bars);
        SetHpBarStart(Pool.Left);
    }

    /// <summary>
    /// In the war the tables say nothing of health. Whoever comes with the boss gets as much as the squad is up to, and is worth no damage to the pool.
    /// </summary>
    public static void Strengthen(BaseEnemy helper)
    {
        if (!IsWar || BattleContext.EnemyRow(helper.iDGetData) is not { } row) return;
        helper.maxHP = helper.currentHP = (long)(row.hp[helper.indexHP] * _strength);
        helper.score = 0;
    }

    /// <summary>What a health of the first world comes to in this fight.</summary>
    public static long ForSquad(long inFirstWorld) => (long)(inFirstWorld * (IsWar ? _strength : GameContext.CoeffByDifficult()));

    /// <summary>Brings the pool's bar in.</summary>
    public void SetHpBarStart(long left)
    {
        Split(left);
        PanelBossHealbar.Instance?.ShowBossHealbarClanWar(currentHPTemp, hpTemp, number, PercentInBar);
    }

    /// <summary>Shows what is left of the pool.</summary>
    public void SetHPBar(long left)
    {
        Split(left);
        PanelBossHealbar.Instance?.ChangeBossHealbarClanWar(currentHPTemp, hpTemp, number, PercentInBar);
    }

    /// <summary>The guns that the current phase lists under this name.</summary>
    public IReadOnlyList<BulletData> GetBulletDataAction(string actionName) => GetActionInPhase(actionName)?.bulletData ?? [];

    /// <summary>A volley of the guns that stand in the entry with the skill's own name.</summary>
    protected void Volley(PhaseGun weapon, [CallerMemberName] string actionName = "")
    {
        weapon.bulletData = GetBulletDataAction(actionName);
        weapon.ShootMainWeaponStep1();
    }

    /// <summary>The same for a pair that shares one list.</summary>
    protected void Volley(PhaseGun left, PhaseGun right, [CallerMemberName] string actionName = "")
    {
        left.bulletData = right.bulletData = GetBulletDataAction(actionName);
        left.ShootMainWeaponStep1();
        right.ShootMainWeaponStep1();
    }

    // Its phases have no clock that the player sees: the fight's own one runs.
    protected override void SetTimerBoss(float seconds) { }

    /// <summary>Starts one gun, if it is there.</summary>
    protected static void ShootBullet(BrxShotCtrl? gun)
    {
        if (gun is { InPlay: true }) gun.StartIfIdle();
    }

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        if (phase == _shownPhase) return;
        ShowPhase(phase);
        Animate("transform");
        Get<BossStaging>()?.Roar();
        ShakeCamera.Small();
    }

    private void ShowPhase(int shown)
    {
        _shownPhase = shown;
        for (var i = 0; i < PhaseLooks.Length; i++) PhaseLooks[i].Active = i < shown;
    }

    private static void MeasureSquad()
    {
        var (power, tier) = CacheGame.GetPowerOfSquad();
        var row = BattleContext.PowerRow(power, tier);
        _strength = tier == 2 ? row.pvp_coeff_tier2 : row.pvp_coeff_tier1;
        LevelManager.Instance?.OnInitFreeEnemy = Strengthen;
    }

    private void Split(long left)
    {
        left = Math.Max(0, left);
        number = (int)Math.Max(0, (left - 1) / hpTemp);
        currentHPTemp = left - hpTemp * number;
    }
}
