namespace Quorvel.Game.Social;

/// <summary>What founding a clan asks and costs, whichever form it is done in.</summary>
public static class ClanFounding
{
    private const string Topic = "founding";

    public static int Price => CachePvp.sCClientConfig.gemToCreateTeam;

    /// <summary>False when the player was told what is lacking.</summary>
    public static bool Send(CSClanCreate request)
    {
        if (request.name.Length < ClanUtil.ShortestName) ClanRefusals.Tell(ClanRefusals.NameTooShort);
        else if (!Gates.ClanFounding.IsOpen) ClanRefusals.Tell(Gates.ClanFounding.Words);
        else if (CachePvp.GetGem() < Price) ReuseFunctions.NotEnoughGemNoShop();
        else if (HomeWays.IsOnline())
        {
            Ask(request);
            return true;
        }
        return false;
    }

    /// <summary>Stays open until the server has answered, or a game that ends meanwhile would have its clan for nothing.</summary>
    public static void Ask(CSClanCreate request)
    {
        ClanUtil.SendLevel();
        ClanDeals.Ask(Topic, request);
    }

    /// <summary>Greets the new master, or tells why there is none. Answers the clan.</summary>
    public static ClanInfo? TellOutcome(Message<ClanInfo?> created)
    {
        if (created is { Recipient: SCMessage.SUCCESS, Data: { } clan })
        {
            PopupRegistry.Current?.GetPopup<PopupClanCongratulation>()?.ShowPopup2().Refresh(clan.avatar, clan.name);
            return clan;
        }
        if (created.Recipient == SCClanCreate.NOT_ENOUGHT_GEM) ReuseFunctions.NotEnoughGemNoShop();
        else ClanRefusals.Tell(created);
        return null;
    }

    /// <summary>Pays for the clan, once.</summary>
    internal static void Settle(bool isFounded)
    {
        if (isFounded) (CachePvp.clanwarInfo, CachePvp.TypeMemberClan) = (null, CachePvp.CLAN_MASTER);
        var why = PopupClan.Instance is { InPlay: true } ? Why_SourceSink.Clan : Why_SourceSink.TeamCreate;
        Prefs.Together(() =>
        {
            if (ClanDeals.Close(Topic) && isFounded) Purse.Gems.PayUpTo(Price, why, Where_SourceSink.Create);
        });
        CurrencyBar.Instance?.ResetUI();
    }
}
