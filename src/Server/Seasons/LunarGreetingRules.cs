using Quorvel.Game.Events;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>During the Lunar New Year a player may greet each friend once: the friend finds a ticket for the wheel in the mail.</summary>
public sealed class LunarGreetingRules : SeasonPassRules
{
    public override IEnumerable<Handler> Handlers() => [On<Asked>(Events.SEND_MAIL_LNY, Greet)];

    private Answer? Greet(EventEntry entry, Asked asked)
    {
        var greeted = entry.State<Greeted>();
        if (PublicView.IdOf(asked.code) is not { } friend || !Server.Get<Friends>().FriendsOf(entry.Player).Contains(friend) || !greeted.friends.Add(friend)) return null;

        entry.Keep(greeted);
        Server.Get<MailBox>().Send(friend, new QuorvelMail
        {
            player = Server.Get<PublicView>().Of(entry.Player), why = CSSendMail_LNY.Why, message = Server.Get<Words>().For(friend, ScriptTerms.server_mail_lunar_ticket),
            items = [new((int)ItemTypeEnum.LunarTicket, 1)],
        });
        return null;
    }

    public sealed class Asked
    {
        public string? code;
    }

    private sealed class Greeted
    {
        public HashSet<long> friends = [];
    }
}
