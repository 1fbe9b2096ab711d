namespace Quorvel.Game.Modes;

// What a mode leaves behind in the running game: strengths, boosts, rules, a slowed time.
public sealed partial class ModeFlights
{
    private const int Glances = 40, StepsBetweenGlances = 30;

    private SortedDictionary<string, string>? _save;
    private List<string> _fight = [];

    /// <summary>Begins the next campaign level with the save and the luck of the first call: it has to go as it went then.</summary>
    public void LookForTraces()
    {
        GoHome();
        var now = Prefs.Export(SaveKeys.Travels);
        Prefs.Import(_save ?? now, SaveKeys.Travels);
        Simple.Center.Instance.Add(new SameLuck());
        TakeOff(nameof(PopupSelectLvCampaign.Button_Play), nameof(PopupHome.OnClickBtnPlay));
        List<string> fight = [.. Enumerable.Range(0, Glances).Select(_ => Look())];
        Simple.Center.Instance.Remove<SameLuck>();
        Session.EndLevel(GameStateType.Victory);
        GoHome();
        Prefs.Import(now, SaveKeys.Travels);
        if (_save == null) (_save, _fight) = (now, fight);
        var (found, expected) = fight.Zip(_fight).FirstOrDefault(moment => moment.First != moment.Second);
        Expect(found == expected, $"It has changed the campaign, from \"{expected}\" to \"{found}\"");
    }

    /// <summary>Nobody steers, since a hand never flies the same way twice. What drops is left out, since coins draw their luck where sparks do, and with it whether a shot just grazes the ship.</summary>
    private string Look()
    {
        var next = Time.Frame + StepsBetweenGlances;
        _ = hand.WaitUntil(() => Time.Frame == next, LongestWay);
        var enemies = LevelManager.Instance!.AliveEnemy.Select(enemy => $"{enemy.Object.Name} {enemy.currentHP}/{enemy.damageCrash}");
        return FormattableString.Invariant($"health {AllPlayerManager.Ship?.maxHP}, score {BattleLoot.Current.Score}, {Contacts.CountOf(BattleLayers.PlayerBullet)} shots, {string.Join(", ", enemies)}");
    }

    private sealed class SameLuck : ILevelListener
    {
        public void OnLevelStart(LevelNotice level) => Rng.Play.Seed(1);
    }
}
