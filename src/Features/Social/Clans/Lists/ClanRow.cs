/*
 * Fills a row with one clan's place, avatar, name, score and head count, and lets the joinable
 * kind open the clan's popup when tapped. SetData stores the clan and RefreshData draws it, so a
 * later RefreshData repaints from the same object. From OnEnable on, a joinable row also hears the
 * answers to join requests.
 */
namespace Quorvel.Game.Social;

/// <summary>A row about one clan.</summary>
public abstract class ClanRow : RecordRow
{
    public Picture sAvatar = null!;
    public Label lName = null!, lId = null!, lTotalMember = null!, lScore = null!;

    public ClanInfo? m_Clan { get; private set; }

    protected virtual int Place => itemDataIndex + 1;

    protected virtual string MemberCaption => "";

    public void SetData(ClanInfo clan)
    {
        m_Clan = clan;
        RefreshData();
    }

    public void RefreshData()
    {
        // Without a clan yet, the row keeps what it shows.
        if (m_Clan is not { } clan) return;

        (lId.Number, sAvatar.Sprite, lName.PlainText) = (Place, ClanUtil.GetClanAvatar(clan.avatar), clan.name);
        lScore.Text = $"{ScriptLocalization.score.Caption()}{GameContext.FormatNumber(clan.score)}";
        (lTotalMember.Text, lTotalMember.Tint) = ($"{MemberCaption}{clan.totalMember}/{clan.size}", clan.IsFull ? ClanUtil.Alarm : Colour.White);
    }
}

/// <summary>A row about a clan that the player may ask to join.</summary>
public abstract partial class JoinableClanRow : ClanRow
{
    public void bJoin()
    {
        if (m_Clan != null && !PopupStageManager.isWaiting) ClanScreens.Open<TeamInfoTeamPopup>(new TeamInfoData(m_Clan), closeCurrent: true);
    }

    public override void OnClick()
    {
        base.OnClick();
        bJoin();
    }

    public virtual void OnRequestJoinClan(Message<long> message)
    {
        // The news may be about another row's clan: a row showing clan 7 drops an answer about
        // clan 9.
        if (m_Clan == null || m_Clan.id != message.Data) return;

        // The status comes in Recipient, the clan's id in Data.
        if (message.Recipient == SCMessage.SUCCESS) ClanUtil.NoteRequest(m_Clan.id);
        else ClanRefusals.Tell(message);
    }

    protected override void OnEnable() => Listen(ClanNews.RequestedJoinClan, OnRequestJoinClan);
}

public sealed partial class InfiniteItemWorldClan : JoinableClanRow
{
}

public sealed class InfiniteItemClanSuggest : JoinableClanRow;
