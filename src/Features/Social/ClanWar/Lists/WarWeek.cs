namespace Quorvel.Game.Social;

/// <summary>A member's week at war in short: a bar beside that of the best one. A button unfolds the single rounds.</summary>
public sealed class WarWeek : Behaviour
{
    private const float Height = 128, HeightOfRounds = 144;

    public ProgressBar Share = null!;
    public SceneObject Rounds = null!;
    public Picture Sign = null!;

    private ClanWarHistoryMemberInfo _member = new();
    private HashSet<ClanWarHistoryMemberInfo> _unfolded = [];

    /// <summary>The list remembers who is unfolded while his row shows others.</summary>
    public void Show(ClanWarHistoryMemberInfo member, long best, HashSet<ClanWarHistoryMemberInfo> unfolded)
    {
        (_member, _unfolded) = (member, unfolded);
        Share.Value = best > 0 ? member.TotalDamage() / (float)best : 0;
        Unfold();
    }

    public void Turn()
    {
        if (!_unfolded.Remove(_member)) _unfolded.Add(_member);
        Unfold();
        Object.Need<RecordRow>().listPopulator?.MeasureRows();
    }

    private void Unfold()
    {
        var isOpen = Rounds.Active = _unfolded.Contains(_member);
        Sign.Sprite = isOpen ? "sign_up" : "sign_list";
        var row = Object.Need<Widget>();
        row.Size = row.Size with { Y = isOpen ? Height + HeightOfRounds : Height };
    }
}
