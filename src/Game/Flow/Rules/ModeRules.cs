using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Flow;

/// <summary>
/// All that differs from one way to play to another. The session makes one for each level and asks it; these are the answers of a mode that says nothing.
/// </summary>
public partial class ModeRules
{
    /// <summary>The ship flies off, and the last coins come home.</summary>
    protected const float SecondsOfVictory = 6.5f;

    private const float SecondsToCallFinds = 2.5f, SecondsOfFinds = 1.1f;

    /// <summary>The last one falls first.</summary>
    private const float SecondsToTitle = 0.8f;

    private static Dictionary<(GameContext.ModeGamePlay, TypeEvent), Type>? _classes;
    private static (Flight? Flight, ModeRules[] Rules) _all = (null, []);

    private bool _hasHadEnough;

    /// <summary>None while the rules are only asked about, as at home.</summary>
    protected MainScene Session { get; private set; } = null!;

    /// <summary>What they are asked about.</summary>
    public Flight Flight { get; private set; } = Flight.Current;

    protected static PlayerInit? Side => AllPlayerManager.Instance?.playerCampaign;

    protected static BattleLoot Loot => BattleLoot.Current;

    /// <summary>The rules of what is chosen now.</summary>
    public static ModeRules Make(MainScene? session = null)
    {
        var rules = Of(Flight.Current);
        rules.Session = session!;
        return rules;
    }

    /// <summary>The rules of every mode, for questions about none of them in particular. They are kept, since fallen enemies ask them too.</summary>
    public static ModeRules[] All
    {
        get
        {
            if (!ReferenceEquals(_all.Flight, Flight.Current))
                _all = (Flight.Current, [.. Enum.GetValues<GameContext.ModeGamePlay>().Select(mode => Of(mode))]);
            return _all.Rules;
        }
    }

    public static ModeRules Of(Flight flight) => Of(flight, flight.Event);

    /// <summary>The rules of a mode that need not be chosen, whatever its event.</summary>
    public static ModeRules Of(GameContext.ModeGamePlay mode) => Of(Flight.In(mode), TypeEvent.All);

    private static ModeRules Of(Flight flight, TypeEvent live)
    {
        _classes ??= Classes.Marked<RulesOfAttribute>()
            .SelectMany(type => type.GetCustomAttributes<RulesOfAttribute>().Select(mark => KeyValuePair.Create((mark.Mode, mark.Event), type)))
            .ToDictionary();
        var found = _classes.GetValueOrDefault((flight.Mode, live)) ?? _classes.GetValueOrDefault((flight.Mode, TypeEvent.All));
        var rules = found == null ? new ModeRules() : (ModeRules)Activator.CreateInstance(found)!;
        rules.Flight = flight;
        return rules;
    }

    // The level

    /// <summary>Its levels are those of the map: their number and road decide how strong enemies are, and what is paid.</summary>
    public virtual bool IsCampaign => false;

    /// <summary>Before anything of the level is built.</summary>
    public virtual void Prepare(string sceneName) { }

    /// <summary>For rules that have the last word on what is flown.</summary>
    protected void Change(Flight flight) => Flight.Choose(Flight = flight);

    /// <summary>The level of that name, still switched off or not; none when there is none.</summary>
    public virtual SceneObject? BuildLevel(string sceneName) => Levels.Build(sceneName) ?? (Templates.Has(sceneName) ? Templates.Spawn(sceneName) : null);

    /// <summary>Whose sky lies behind it.</summary>
    public virtual int SkyWorld => GameContext.CURRENTWORLD;

    /// <summary>Missions that count a play of this mode, skipped ones too.</summary>
    public virtual string[] PlayMissions => [];

    /// <summary>The mission that counts a play of this event's levels.</summary>
    public virtual string? EventMission => null;

    public virtual void OnStart() { }

    public virtual void PlayMusic() => SoundManager.SoundIngameBG();

    /// <summary>Shows what this mode needs; everything that not all modes need is hidden before.</summary>
    public virtual void SetUpTopPanel(PanelUITop top) { }

    public virtual void SetUpDrops(ResourceDropInGameController drops) { }

    /// <summary>Counts an event's items that were picked up, where they are worth something.</summary>
    public virtual void TakeEventItems(int count) { }

    /// <summary>Every bonus card may be dealt, not only the campaign's.</summary>
    public virtual bool DealsAllCards => false;

    /// <summary>How many medals of the weekly event may drop.</summary>
    public virtual int MostMedals(IWeeklyMedals week) => 0;

    public virtual void OnScore(long added) { }

    // The pause

    /// <summary>Others play along: the pause stops nothing, and opens only once the match has begun.</summary>
    public virtual bool IsOnline => false;

    public virtual string Title => "";

    /// <summary>The line under the title; empty for none.</summary>
    public virtual string DifficultyText => "";

    public virtual bool OffersRestart => false;

    /// <summary>Fills the pause's own panel: with the mode's picture, where there are no goals to show.</summary>
    public virtual void FillPause(PopupPause pause) => pause.ShowMascot(Mascot);

    /// <summary>What the pause asks before it lets the player leave; none where that costs nothing.</summary>
    public virtual string? PriceOfLeaving => TakesTry ? ScriptLocalization.msg_leave_try : null;

    /// <summary>The flight has used up one of a few tries or a ticket.</summary>
    protected virtual bool TakesTry => false;

    /// <summary>From the pause. The level has been ended and banked.</summary>
    public virtual void Quit() => Session.LeaveForHome(null, GameContext.TypeLoadPopupSelectCampaign.Home);

    public virtual void Restart() => Session.LeaveForHome(WayHome, map: null);

    // The end

    /// <summary>What coming back costs after so many defeats in this level; none ends it.</summary>
    public virtual RevivalOffer? RevivalAfter(int defeats) => null;

    public virtual void Revive() => Side?.RevivalSquad();

    /// <summary>The last word on how the level went, before anything is saved.</summary>
    public virtual LevelResult Decide(LevelResult result) => result;

    /// <summary>False where a fight that ends with the squad is no defeat: it pays for how far it went.</summary>
    public virtual bool CanBeLost => true;

    /// <summary>Writes large on the sky how the fight went. Where others fly on, the match says it.</summary>
    public void TellEnd()
    {
        if (IsOnline || Session.Result is not { End: LevelEnd.Won or LevelEnd.Lost } result || FxWaveInGameController.Instance is not { } sky) return;
        if (result.IsWon) _ = Session.Delay(SecondsToTitle, sky.TellVictory, Clock.Real);
        else if (CanBeLost) sky.TellDefeat();
        else sky.TellOver();
    }

    /// <summary>What is seen after a victory. Everything is saved by now.</summary>
    public virtual IEnumerator Victory() => Defeat();

    public virtual IEnumerator Defeat()
    {
        yield return Wait.RealSeconds(1);
        Session.LeaveForHome(WayHome);
    }

    /// <summary>The server has ended the fight.</summary>
    public virtual IEnumerator Stopped() => Defeat();

    /// <summary>A revival was refused.</summary>
    public virtual void GiveUp() => Session.ShowLosePopup();

    /// <summary>What an event's result hands over in a popup of its own.</summary>
    public virtual IEnumerable<IReward> Presents(LevelResult result) => [.. Loot.Presents, .. result.Extras];

    /// <summary>Which of its panels the lose popup shows.</summary>
    public virtual ResultPanel Panel => ResultPanel.Campaign;

    /// <summary>The mode's picture, in the pause and on an event's result.</summary>
    public virtual string Mascot => "menu_event";

    /// <summary>The popups that home opens again.</summary>
    public virtual ReloadPopupEnum WayHome => PopupHome == null ? ReloadPopupEnum.SelectLevelHome : ReloadPopupEnum.Own;

    /// <summary>The popup that home opens again, for a mode without a kind of its own among them.</summary>
    public virtual Type? PopupHome => null;

    /// <summary>Leaves from a result popup or the revival.</summary>
    public virtual void GoHome() => Session.LeaveForHome(WayHome);

    /// <summary>Leaves a defeat without choosing a way.</summary>
    public virtual void Dismiss() => GoHome();

    // The bank

    /// <summary>False where nothing that is picked up is the player's to keep.</summary>
    public virtual bool KeepsLoot => true;

    public virtual Why_SourceSink Reason => Why_SourceSink.Campaign_DropInGame;

    public virtual string Detail => $"{Flight.Mode}";

    /// <summary>What the log says of one kind of find, where that differs from the rest.</summary>
    public virtual (Why_SourceSink Why, Where_SourceSink Where, string Detail)? SourceOf(ItemTypeEnum item) => null;

    /// <summary>The mode's name in reports and missions.</summary>
    public virtual string Name => $"{Flight.Mode}";

    /// <summary>False for a flight that is only tried out: it is no play of the player's.</summary>
    public virtual bool CountsAsPlay => true;

    /// <summary>The share of the collected gold that is paid on top.</summary>
    public virtual float GoldBonusShare(LevelResult result) => 0;

    /// <summary>What the log says of it.</summary>
    public virtual string BonusDetail(LevelResult result) => Detail;

    /// <summary>Missions that count this mode's gold.</summary>
    public virtual string[] GoldMissions => [];

    /// <summary>Whether achievements and missions hear of the kills.</summary>
    public virtual bool CountsKills(LevelEnd end) => true;

    /// <summary>The weekly event's name for a play in which medals dropped.</summary>
    public virtual string? MedalDropKey => null;

    /// <summary>The weekly event's name for a finished play, which is worth medals by itself.</summary>
    public virtual string? MedalFinishKey => null;

    /// <summary>Whether this play was flown to an end. Who only left has finished nothing.</summary>
    public virtual bool IsFinished(LevelResult result) => result.End != LevelEnd.Left;

    /// <summary>Saves what the result means for this mode: once, in the same write as the loot.</summary>
    public virtual void TakeResult(LevelResult result) { }

    /// <summary>Before each banking once the level has ended: turns the mode's own counts into loot.</summary>
    public virtual void Settle() { }

    /// <summary>What the server must hear, also after a broken line, is saved with what the level brought.</summary>
    public virtual void TellScore() { }

    /// <summary>Tells the server and the statistics, once everything is saved.</summary>
    public virtual void Report(LevelResult result)
    {
        if (result.End == LevelEnd.Left) return;
        var status = result.IsWon ? PassLevelStatus.Pass : PassLevelStatus.Fail;
        new CSLogSessionMode { mode = Name, status = $"{status}", duration = result.Seconds, maxPassLevel = result.Furthest }.Send(false);
    }

    /// <summary>The ship flies off, and what is still in the air comes home.</summary>
    protected IEnumerator FlyOff(float after = 1, float seconds = SecondsOfVictory)
    {
        yield return Wait.RealSeconds(after);
        Session.FlyOff();
        yield return SeeOff(seconds, 0, Clock.Real);
    }

    /// <summary>Until the ship is gone. Whoever has had enough sees what is in the air come home at once, and waits for nothing more.</summary>
    /// <param name="least">So long hands may still be steering.</param>
    protected IEnumerator SeeOff(float seconds, float least, Clock clock)
    {
        var called = float.MaxValue;
        for (var seen = 0f; seen < seconds && !(_hasHadEnough && seen > called + SecondsOfFinds); seen += clock.Delta)
        {
            if (called > seen && (_hasHadEnough || seen >= SecondsToCallFinds))
            {
                called = seen;
                ItemController.CallFindsHome();
            }
            yield return null;
            _hasHadEnough |= seen >= least && Input.HasHadEnough;
        }
    }

    /// <summary>Shows something for so long, unless the player has had enough of this end.</summary>
    protected IEnumerator Linger(float seconds, Clock clock)
    {
        for (var seen = 0f; seen < seconds && !_hasHadEnough; seen += clock.Delta)
        {
            yield return null;
            _hasHadEnough |= Input.HasHadEnough;
        }
    }

    /// <summary>Says for a moment that the fight is over.</summary>
    protected IEnumerator SayOver(float after = 1, float seconds = 1)
    {
        yield return Wait.RealSeconds(after);
        FxWaveInGameController.Instance?.TellOver();
        yield return Linger(seconds, Clock.Real);
    }
}

/// <summary>A way back into the fight.</summary>
/// <param name="Remaining">Revivals left, where a run has only so many: then no video and no membership helps.</param>
/// <param name="AllowsBackup">Another of the player's ships may come instead.</param>
public sealed record RevivalOffer(int Gems, int? Remaining = null, bool AllowsBackup = false);

public enum ResultPanel { Campaign, Endless, Event }
