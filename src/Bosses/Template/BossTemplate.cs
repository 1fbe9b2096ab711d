using System.Collections;
using GAME_ZIZUR._5Pello.Scripts.Boss;

namespace GAME_ZIZUR._5Pello.Scripts;

/// <summary>The first boss template: bound calls by phase, and an overdrive that a banner announces and a rest follows.</summary>
public partial class BossTemplate : TemplateRunner
{
    public List<DataPhase> phaseData = [];
    public BossChangeEffectOverride? bossChangeEffectOverridePrefab;

    /// <summary>Of both steps of the banner; empty leaves its own.</summary>
    [TermName]
    public string sprite = "";

    public Particles? fx_OverDrive;

    /// <summary>Shown while no shot can hurt it: through the rest after an overdrive too.</summary>
    public SceneObject? Guard;

    private const float SecondsAfterOverDrive = 5;

    private static readonly RunnerRules OwnRules = new()
    {
        HonoursRandom = true, SkipsUnbound = true, FindsFirstOfName = true, HasAssaultGate = false,
        SecondsBeforeOverride = 4, OverrideLoops = OverrideLoops.AtOnce, OverrideEndsWithList = true, HonoursTimeLimit = true,
    };

    private BossChangeEffectOverride? _banner;

    /// <summary>A skill has taken it off its path; an overdrive brings it back first.</summary>
    public bool isMoveOutPath { get; set; }

    public int phaseCurrent => phase;

    /// <summary>Where a skill returns it to.</summary>
    protected Vector2 oldBossPos { get; set; }

    protected override IReadOnlyList<IBossPhase> Phases => phaseData;

    protected override RunnerRules Rules => OwnRules;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (isMoveOutPath, oldBossPos) = (false, (HomeFrom + HomeTo) / 2);
        fx_OverDrive.StopAndHide();
        Guard.Show(false);
        if (bossChangeEffectOverridePrefab == null) return;

        _banner = Make(bossChangeEffectOverridePrefab);
        _banner.Object.Active = true;
        if (sprite.Length > 0) _banner.SetSprite(sprite, sprite);
    }

    public ActionInPhase GetActionInPhase(string actionName) => (ActionInPhase)Look(actionName, inOverride: false)!;

    public ActionInOverDrive GetActionInOverDrive(string actionName) => (ActionInOverDrive)Look(actionName, inOverride: true)!;

    public sealed override IEnumerator StartOverrideAction() => StartOverDriveAction();

    public virtual IEnumerator StartOverDriveAction() => base.StartOverrideAction();

    protected override void OnNormalStart()
    {
        isMoveOutPath = false;
        Guard.Show(false);
    }

    protected override void OnOverrideStart()
    {
        if (isMoveOutPath) MoveTo(oldBossPos, 1);
        isMoveOutPath = false;
        _banner?.PlayFxOverride_Step1();
        fx_OverDrive.ShowAndPlay();
        Guard.Show(true);
        this.After(Rules.SecondsBeforeOverride, static _ => Log.Info("OverDrive"));
    }

    protected override void OnOverrideEnd(bool isByTime)
    {
        fx_OverDrive.StopAndHide();
        base.OnOverrideEnd(isByTime);
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        ResumePath();
        yield return Wait.Seconds(SecondsAfterOverDrive);
    }

    protected override void OnDeathBegins()
    {
        fx_OverDrive.StopAndHide();
        Guard.Show(false);
    }

    /// <summary>Remembers where it is, and stops there.</summary>
    protected void LeavePath()
    {
        oldBossPos = Object.Position;
        PausePath();
    }

    protected void PlaySound(ActionInPhase entry, int number = 0)
    {
        if (number < entry.soundAction.Length) PlaySound(entry.soundAction[number]);
    }
}
