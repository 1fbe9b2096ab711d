namespace Quorvel.Game.Bosses;

/// <summary>All that rulers say in a silence, one after another, by the names of the templates.</summary>
public sealed class SmallTalkExhibit : IExhibit
{
    private const float SecondsOfEach = 3;

    public void Show()
    {
        Templates.Spawn("Sky");
        BattleTargets.Player = PatternExhibits.Place("aircraft1", new Vector2(1.2f, -4.5f));
        var speaker = PatternExhibits.Place("enemy_eye", new Vector2(0, 4)).Add<BrxAnimationShot>();
        var names = Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path))
            .Where(name => name.StartsWith("Talk", StringComparison.Ordinal)).Order().ToList();
        for (var i = 0; i < names.Count; i++)
        {
            var words = Templates.Spawn(names[i], speaker.Object).Need<BrxBaseShot>();
            _ = speaker.Delay(i * SecondsOfEach, words.Shot);
        }
    }
}
