using Told = Quorvel.Game.Core.EventName.Clan;

namespace Quorvel.Game.Social;

/// <summary>What the server's answers about clans tell the screens, and the screens their lists. An answer's status is the recipient.</summary>
public static class ClanNews
{
    /// <summary>The player's own clan; none for who has left it.</summary>
    public static readonly News<ClanInfo?> LoadMyClan = new(nameof(Told.LoadMyClan)), LoadedMyClan = new(nameof(Told.LoadedMyClan));

    public static readonly News<ClanInfo?> CreatedClan = new(nameof(Told.CreatedClan)), EditedClan = new(nameof(Told.EditedClan));
    public static readonly News<ClanInfo?> ClanInfo = new(nameof(Told.ClanInfo));

    /// <summary>The clan's number is the recipient.</summary>
    public static readonly News<List<Player>?> ClanMember = new(nameof(Told.ClanMember));

    public static readonly News<List<Player>?> LoadedClanInfo = new(nameof(Told.LoadedClanInfo));

    public static readonly News<List<ClanInfo>?> LoadedSuggestClan = new(nameof(Told.LoadedSuggestClan)),
        LoadedSuggestClanForList = new(nameof(Told.LoadedSuggestClanForList)), LoadListClanTopWorld = new(nameof(Told.LoadListClanTopWorld)),
        LoadSearchClan = new(nameof(Told.LoadSearchClan)), LoadedSearchClan = new(nameof(Told.LoadedSearchClan));

    /// <summary>The clans that have invited the player, and those that the player has asked.</summary>
    public static readonly News<List<ClanInfo>?> LoadClanInvite = new(nameof(Told.LoadClanInvite)), LoadedClanInvite = new(nameof(Told.LoadedClanInvite)),
        MyClanRequest = new(nameof(Told.MyClanRequest));

    /// <summary>With the clan's number.</summary>
    public static readonly News<long> RequestedJoinClan = new(nameof(Told.RequestedJoinClan)),
        RejectClanInvitation = new(nameof(Told.RejectClanInvitation)), RejectedClanInvitation = new(nameof(Told.RejectedClanInvitation));

    /// <summary>With the status.</summary>
    public static readonly News<int> AcceptClanInvitation = new(nameof(Told.AcceptClanInvitation)), LeaveClan = new(nameof(Told.LeaveClan));

    /// <summary>Those who ask to be let in.</summary>
    public static readonly News<List<Player>?> LoadJoinRequest = new(nameof(Told.LoadJoinRequest)), LoadedJoinRequest = new(nameof(Told.LoadedJoinRequest));

    /// <summary>With the player's code; the recipient is what was decided.</summary>
    public static readonly News<string> ConfirmJoinRequest = new(nameof(Told.ConfirmJoinRequest)),
        ConfirmJoinRequestError = new(nameof(Told.ConfirmJoinRequestError));

    /// <summary>With the server's words.</summary>
    public static readonly News<string?> ClanInvitation = new(nameof(Told.ClanInvitation));

    /// <summary>With the member's code.</summary>
    public static readonly News<string?> GrantMaster = new(nameof(Told.GrantMaster)), GrantViceMaster = new(nameof(Told.GrantViceMaster)),
        RevokeViceMaster = new(nameof(Told.RevokeViceMaster)), KickClan = new(nameof(Told.KickClan));

    /// <summary>With the seconds until the player may ask for cards again.</summary>
    public static readonly News<int> ShowButtonRequestChat = new(nameof(Told.ShowButtonRequestChat));
}
