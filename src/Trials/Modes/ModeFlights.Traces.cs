namespace Quorvel.Game.Modes;

// What a mode leaves behind in the running game: strengths, boosts, rules, a slowed time.
public sealed partial class ModeFlights
{
    private const string Score = "score";
    private const int Glances = 40, StepsBetweenGlances = 30;

    /// <summary>The score that one and the same fight may differ by.</summary>
    private const float ShareOfChance = 0.2f;

    private SortedDictionary<string, string>? _save;
    private Dictionary<string, float> _fight = [];

    /// <summary>Begins the next campaign level with the save and the luck of the first call: it has to go as it went then.</summary>
    public void LookForTraces()
    {
        GoHome();
        var now = Prefs.Export(SaveKeys.Travels);
        Prefs.Import(_save ?? now, SaveKeys.Travels);
        Simple.Center.Instance.Add(new SameLuck());
        TakeOff(nameof(PopupSelectLvCampaign.Button_Play), nameof(PopupHome.OnClickBtnPlay));
        var fight = new Dictionary<string, float>();
        for (var glance = 0; glance < Glances; glance++) Look(fight);
        Simple.Center.Instance.Remove<SameLuck>();
        Session.EndLevel(GameStateType.Victory);
        GoHome();
        Prefs.Import(now, SaveKeys.Travels);
        if (_save == null) (_save, _fight) = (now, fight);
        foreach (var (what, expected) in _fight)
            if (fight.TryGetValue(what, out var found))
                Expect(MathF.Abs(found - expected) <= (what == Score ? expected * ShareOfChance : 0),
                    $"It has changed the campaign: {what} {found}, {expected} before");
    }

    /// <summary>
    /// Nobody steers, since a hand never flies the same way twice. Which shot meets whom still differs by a hair, so strengths are compared, and of what the
    /// ship does only the score.
    /// </summary>
    private void Look(Dictionary<string, float> fight)
    {
        var next = Time.Frame + StepsBetweenGlances;
        _ = hand.WaitUntil(() => Time.Frame == next, LongestWay);
        if (AllPlayerManager.Ship is { } ship) fight["the ship's health"] = ship.maxHP;
        fight[Score] = BattleLoot.Current.Score;
        foreach (var enemy in LevelManager.Instance!.AliveEnemy)
            (fight[$"health of {enemy.Object.Name}"], fight[$"blow of {enemy.Object.Name}"]) = (enemy.maxHP, enemy.damageCrash);
    }

    private sealed class SameLuck : ILevelListener
    {
        public void OnLevelStart(LevelNotice level) => Rng.Play.Seed(1);
    }
}
