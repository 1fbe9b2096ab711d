using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Says what a marked line means when a player meets the first one, and never again.</summary>
public sealed class LineLesson : Behaviour, IJoinsLevel
{
    public SceneObject Word = null!;

    private const string Known = "MarkedLineIsKnown";
    private const float SecondsBetweenLooks = 0.1f, ShortestLine = 6, SecondsToRead = 3;

    private readonly List<DangerZone> _zones = [];
    private Routine? _looks;

    protected override void OnWake() => Word.Active = false;

    public void JoinLevel(LevelManager level)
    {
        if (BattleContext.IsCampaign && !GameContext.inSceneTutorial && Prefs.GetInt(Known) == 0) _looks = Repeat(SecondsBetweenLooks, LookForLine);
    }

    private void LookForLine()
    {
        Dangers.Gather(_zones);
        if (!_zones.Exists(static zone => !zone.Kills && Vector2.Distance(zone.From, zone.To) > ShortestLine)) return;
        _looks?.Stop();
        Prefs.SetInt(Known, 1);
        _ = Run(Teach());
    }

    /// <summary>Once the last enemy is beaten there is no line to leave.</summary>
    private IEnumerator Teach()
    {
        Word.Active = true;
        for (var read = 0f; read < SecondsToRead && BattleState.HitsCount; read += Time.Delta) yield return null;
        Word.Active = false;
    }
}
