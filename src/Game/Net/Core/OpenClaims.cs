namespace Quorvel.Game.Net;

/// <summary>
/// Open requests whose answers alone tell what is paid. They need no screen, event or record that may have ended meanwhile.
/// </summary>
public static class OpenClaims
{
    private const string Topics = "claim ";

    /// <param name="which">Tells apart what one event's claims are about; the answer has to say it too.</param>
    /// <param name="marks">See <see cref="OpenRequests.Ask"/>.</param>
    public static void Ask(CSMessage claim, string which = "", params string[] marks) =>
        OpenRequests.Ask(TopicOf(claim.GetEvent(), which), claim, marks);

    /// <summary>Another one of that name would not be asked before it is answered.</summary>
    public static bool IsAsking(string eventName, string which = "") => OpenRequests.IsOpen(TopicOf(eventName, which));

    /// <summary>For an answer that this line should bring anyway: only the next one asks, if it has not.</summary>
    public static void AskLater(CSMessage claim) => OpenRequests.AskLater(TopicOf(claim.GetEvent(), ""), claim);

    /// <summary>In place of what is still open about it.</summary>
    public static void AskAnew(CSMessage claim, string which) => Prefs.Together(() =>
    {
        _ = OpenRequests.Close(TopicOf(claim.GetEvent(), which));
        Ask(claim, which);
    });

    /// <summary>Pays in one write with the claim's end. False when it was refused, or nobody waits for it.</summary>
    public static bool Settle(SCMessage answer, string which, Action pay)
    {
        var isPaid = false;
        Prefs.Together(() =>
        {
            isPaid = OpenRequests.Close(TopicOf(answer.GetEvent(), which), answer.status == SCMessage.SUCCESS) && answer.status == SCMessage.SUCCESS;
            if (isPaid) pay();
        });
        return isPaid;
    }

    private static string TopicOf(string eventName, string which) => $"{Topics}{eventName} {which}";
}
