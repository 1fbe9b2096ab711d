/*
 * Runs the rescue timer from the ship's contacts with the ring, and finishes the rescue once it is
 * full. The trigger methods only set isCheck and the pilot's animation, while OnUpdate moves the
 * timer and calls Rescue. The circle's enabled state doubles as the record of the rescue, and
 * OnEnable resets it all so the object can be used again.
 */
namespace Quorvel.Game.Kit;

/// <summary>The ring round a drifting pilot: it fills while the ship stays inside, and drains while it is away.</summary>
public class PilotRescueAction : Behaviour, IStray
{
    private const float SpeedHome = 2;

    public float timeRescue = 4;
    public EnemyAction2017 enemyAction2017 = null!;
    public Sprite uISpriteFill = null!, uISpriteEmpty = null!;
    public PilotRescueChangeAnim pilotRescueChangeAnim = null!;
    public Particles? fxBurning;
    [SoundName] public string soundSaved = "PilotSaved";

    private CircleShape _circle = null!;
    private float _timeCache;

    /// <summary>The ship is inside the ring.</summary>
    public bool isCheck { get; private set; }

    public bool isSaved => !_circle.Enabled;

    protected override void OnWake() => _circle = Object.Need<CircleShape>();

    protected override void OnEnable()
    {
        (_timeCache, isCheck, _circle.Enabled) = (0, false, true);
        (uISpriteEmpty.FillAmount, uISpriteFill.FillAmount) = (1, 0);
        fxBurning?.Play();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag != BattleTags.Ship) return;
        isCheck = true;
        pilotRescueChangeAnim.PlayAnimDissapear();
    }

    // One ship may leave after the next has come.
    protected override void OnTriggerStay(Contact contact)
    {
        // When one ship's exit clears isCheck, another still inside sets it again here. The circle
        // check keeps a finished rescue from restarting.
        if (!isCheck && _circle.Enabled) OnTriggerEnter(contact);
    }

    protected override void OnTriggerExit(Contact contact)
    {
        // Rescue clears isCheck, so a later exit can't play the call for help over the joy.
        if (contact.Tag != BattleTags.Ship || !isCheck) return;
        isCheck = false;
        pilotRescueChangeAnim.PlayAnimAppear();
    }

    protected override void OnUpdate()
    {
        if (BattleState.GameFinished) return;
        // Time away costs as much as time inside gains: 3 s in and 1 s out leave 2, half of the
        // default 4. It never drops below 0.
        _timeCache = MathF.Max(0, _timeCache + (isCheck ? Time.Delta : -Time.Delta));
        uISpriteFill.FillAmount = _timeCache / timeRescue;
        if (_timeCache >= timeRescue) Rescue();
    }

    /// <summary>What the rescue counts for.</summary>
    protected virtual void OnRescued()
    {
        // Raised before it is passed on, so the panel gets a count that includes this pilot.
        if (MissionLevelCampaign.Instance is { } mission)
            mission.panelProgressMissionCampaign.SetProgressMission(GameContext.LevelCampaignType.RescuePilot, ++mission.NumPilotRescued);
        ShowPopupItemSkill();
    }

    private static void ShowPopupItemSkill() => PanelUITop.Instance?.changeTextWaveInGame.OfferBonus();

    private void Rescue()
    {
        (_timeCache, isCheck, _circle.Enabled) = (0, false, false);
        (uISpriteEmpty.FillAmount, uISpriteFill.FillAmount) = (0, 0);
        enemyAction2017.ChangeSpeedNew(SpeedHome);
        // The turn need not wait any longer for a pilot who is already saved.
        enemyAction2017.MotherTurn.OrNull()?.StopWaitingFor(enemyAction2017);
        pilotRescueChangeAnim.PlayAnimSaved();
        fxBurning?.Stop();
        Sound.Play(soundSaved);
        OnRescued();
    }
}
