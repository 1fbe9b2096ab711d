using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>During the Lunar New Year a player may greet each friend once: the friend finds a ticket for the wheel in the mail.</summary>
public sealed class LunarGreetingRules : SeasonPassRules
{
    public override IEnumerable<Handler> Handlers() => [On<Asked>(Events.SEND_MAIL_LNY, (entry, asked) =>
    {
        Greet(entry, [asked.code]);
        return null;
    })];

    /// <summary>A greeting may be lost with its line: then the record alone tells of it, after the next login.</summary>
    public override void OnUpdate(EventEntry entry)
    {
        if (entry.Record[nameof(LNY.dictFriend)] is JsonObject friends)
            Greet(entry, friends.Where(friend => $"{friend.Value}" is not ("" or "0")).Select(friend => friend.Key));
    }

    private void Greet(EventEntry entry, IEnumerable<string?> codes)
    {
        var greeted = entry.State<Greeted>();
        var others = codes.Select(PublicView.IdOf).OfType<long>().Except(greeted.friends).ToList();
        if (others.Count == 0) return;

        foreach (var friend in others.Intersect(Server.Get<Friends>().FriendsOf(entry.Player)))
        {
            greeted.friends.Add(friend);
            Server.Get<MailBox>().Send(friend, new QuorvelMail
            {
                player = Server.Get<PublicView>().Of(entry.Player), why = CSSendMail_LNY.Why,
                message = Server.Get<Words>().For(friend, ScriptTerms.server_mail_lunar_ticket),
                items = [new((int)ItemTypeEnum.LunarTicket, 1)], prize = $"{Row.Name} {entry.Run.Id} {entry.Player}",
            });
        }
        entry.Keep(greeted);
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
