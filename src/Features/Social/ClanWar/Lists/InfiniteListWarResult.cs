namespace Quorvel.Game.Ui;

/// <summary>The members of a clan after a war, the one with the most damage first.</summary>
public sealed partial class InfiniteListWarResult : WarPeopleList<ClanWarHistoryMemberInfo, InfiniteItemWarResult>
{
    public SceneObject lWardayHasntComeYet = null!;

    protected override string? CodeOf(ClanWarHistoryMemberInfo person) => person.code;

    protected override void ListenForRecords()
    {
        base.ListenForRecords();
        Listen(SCClanWarHistoryDetail.News, message =>
        {
            InitTableView((message.Data.members ?? []).OrderByDescending(member => member.TotalDamage()));
            lWardayHasntComeYet.Active = Count == 0;
        });
    }

    protected override void Fill(InfiniteItemWarResult row, ClanWarHistoryMemberInfo member, int index)
    {
        row.SetData(member);
        row.Week.Show(member, originalData[0].TotalDamage(), Unfolded);
    }
}

/// <summary>A header among a war's results.</summary>
public sealed class InfiniteSectionWarResult : RecordSection;
