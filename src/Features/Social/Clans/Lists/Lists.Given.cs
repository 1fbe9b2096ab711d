namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public abstract partial class SearchedClanList<TRow>
{
    public List<ClanInfo> listClan => originalData;

    public static void Join(ClanInfo clan) => ClanUtil.SendWithLevel(new CSClanJoinRequest(clan.id));
}

public abstract partial class JoinableClanRow
{
    public static bool ContainId(long id) => CachePvp.listClanIdRequest.Contains(id);
}

public sealed partial class InfiniteItemWorldClan
{
    /// <summary>Asks for all about the row's clan.</summary>
    public System.Collections.IEnumerator IECSClanInfo()
    {
        yield return null;
        if (m_Clan != null) new CSClanInfo(m_Clan.id).Send(false);
    }
}

public sealed partial class InfiniteListMyClanPopulator
{
    public void SetedToViceClan() => GiveRole(CachePvp.memberPlayer?.code, CachePvp.CLAN_VICE_MASTER);

    public void SetedToMemberClan() => GiveRole(CachePvp.memberPlayer?.code, CachePvp.CLAN_MEMBER);

    public void SetedToMasterClan()
    {
        GiveRole(CachePvp.Code, CachePvp.TypeMemberClan = CachePvp.CLAN_MEMBER);
        GiveRole(CachePvp.memberPlayer?.code, CachePvp.CLAN_MASTER);
    }

    public void KickedMemberClan() => InitTableView(listPlayer.Where(member => !member.Equals(CachePvp.memberPlayer)));

    public void QuitedClan() => KickedMemberClan();

    private void GiveRole(string? code, int role)
    {
        listPlayer.Find(member => member.code == code)?.playerClan?.type = role;
        InitTableView(listPlayer);
    }
}

public sealed partial class ItemJoinClanRequest
{
    /// <summary>Slides in from the left, a little after the row above.</summary>
    public void TweenAppear(int i)
    {
        Object.LocalPosition = Object.LocalPosition with { X = SlidesFrom };
        Tweens.To(() => Object.LocalPosition.X, x => Object.LocalPosition = Object.LocalPosition with { X = x }, 0, 0.3f).For(this).After(i / 10f)
            .Ease(Ease.OutBack).Real();
    }
}

/// <summary>A suggested clan outside any list; its button asks to join at once.</summary>
public sealed class ItemClanSuggest : JoinableClanRow
{
    protected override int Place => Object.IndexInParent + 1;

    public void RequestJoinClan()
    {
        if (m_Clan == null) return;

        lTotalMember.Tint = Colour.White;
        ClanUtil.SendWithLevel(new CSClanJoinRequest(m_Clan.id));
    }

    /// <summary>Only the screen around it tells that the player's level is too low.</summary>
    public override void OnRequestJoinClan(Message<long> message)
    {
        if (m_Clan?.id != message.Data || message.Recipient == SCClanJoinRequest.NOT_ENOUGH_LEVEL) return;

        lTotalMember.Tint = Colour.White;
        base.OnRequestJoinClan(message);
        if (message.Recipient == SCMessage.SUCCESS) RefreshData();
    }
}
