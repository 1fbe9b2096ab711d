using System.Security.Cryptography;
using System.Text;
using Quorvel.Game.Sdk;

namespace Quorvel.Server;

/// <summary>A profile's code opens a whole save: the store holds only its digest, records only a mark, and a line has few wrong tries.</summary>
internal static class SocialProfiles
{
    /// <summary>Whose the code is; none for a new one.</summary>
    public static Account? OwnerOf(PlayerStore store, Session session, string code)
    {
        var owner = store.Number("SELECT player FROM social_profile WHERE code = $0", Digest(code));
        if (owner == null) session.FailedLogins++;
        return owner == null ? null : Account.Find(store, owner.Value);
    }

    /// <summary>The code is another player's, and the one who asks has a profile of his own.</summary>
    public static bool Clash(PlayerStore store, Session session, Account owner) =>
        owner.Id != session.PlayerId && store.First("SELECT 'bound' FROM social_profile WHERE player = $0", row => row.GetString(0), session.PlayerId) != null;

    /// <summary>A player has one profile: a new one takes the old one's place.</summary>
    public static Account Bind(PlayerStore store, long player, string code)
    {
        store.Run("INSERT OR REPLACE INTO social_profile (code, player) VALUES ($0, $1)", Digest(code), player);
        var account = Account.Find(store, player)!;
        account.Record.facebookId = "profile-" + account.Code;
        account.Save(store);
        return account;
    }

    private static byte[] Digest(string code) => SHA256.HashData(Encoding.UTF8.GetBytes(code));
}

public sealed class ProfileAsked
{
    public string? facebookId;
    public string? deviceId;
    public string? uniqueId;
    public int sequence;
}

/// <summary>Answers a profile's code with the save that belongs to it, if there is one.</summary>
public sealed class ValidateFacebookId : Handler<ProfileAsked>
{
    // More than changes while the answer is on its way.
    private const int Ahead = 1000;

    public override string Event => Events.VALIDATE_FACEBOOK_ID;

    protected override Answer Handle(GameServer server, Session session, ProfileAsked asked)
    {
        if (SocialProfiles.OwnerOf(server.Players, session, asked.facebookId ?? "") is not { } owner) return new SCValidateFacebookId();
        if (SocialProfiles.Clash(server.Players, session, owner)) return new SCValidateFacebookId { status = SCValidateFacebookId.FB_HAS_CONNECTED };

        // Only who has just named the code gets it back: the game goes on with what this record says.
        var (player, state) = (owner.ForGame(server), owner.ReadState(server.Players));
        player.facebookId = asked.facebookId;

        // Numbers of two players' saves cannot be compared: a game that has changed more would write its own over the one that was asked for.
        var sequence = state == null || owner.Id == session.PlayerId ? owner.Sequence : Math.Max(owner.Sequence, asked.sequence + Ahead);
        return new Answer(new SCValidateFacebookId { player = player, sequence = sequence }).With("clientData", state);
    }
}

/// <summary>Ties a new profile to the player, or moves this line and its device to the player whose profile it is.</summary>
public sealed class FacebookConnect : Handler<ProfileAsked>
{
    public override string Event => Events.FACEBOOK_CONNECT;

    protected override Answer Handle(GameServer server, Session session, ProfileAsked asked)
    {
        var store = server.Players;
        if (!LocalSocial.IsCode(asked.facebookId)) return new SCFacebookConnect { status = SCMessage.ERROR };
        var owner = SocialProfiles.OwnerOf(store, session, asked.facebookId!) ?? SocialProfiles.Bind(store, session.PlayerId, asked.facebookId!);
        if (SocialProfiles.Clash(store, session, owner)) return new SCFacebookConnect { status = SCValidateFacebookId.FB_HAS_CONNECTED };
        if (owner.Id == session.PlayerId) return new SCFacebookConnect { player = owner.ForGame(server) };

        store.Run("UPDATE player SET device = NULL WHERE id = $0", session.PlayerId);
        Keys.Bind(store, owner.Id, Keys.Device(asked.deviceId, asked.uniqueId));
        session.PlayerId = owner.Id;
        return new SCFacebookConnect { player = owner.ForGame(server), token = Keys.NewToken(store, owner.Id) };
    }
}
