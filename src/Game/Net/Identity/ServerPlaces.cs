namespace Quorvel.Game.Net;

/// <summary>
/// What a server has told lies under that server and the account there. The save holds what belongs to the server that spoke last, and keeps what belongs to
/// the others aside, tokens included. Both change places in one write.
/// </summary>
public static class ServerPlaces
{
    public const string HereKey = "server_here", AsideKey = "server_places";

    /// <summary>Of servers that do not say who they are, and of saves from before any did.</summary>
    private const string Unnamed = "";

    private static string Here { get => AntiCheat.GetString(HereKey); set => AntiCheat.SetString(HereKey, value); }

    private static List<Place> Aside
    {
        get => StoredJson.Read<List<Place>>(AsideKey, AntiCheat.GetString(AsideKey)) ?? [];
        set => AntiCheat.SetString(AsideKey, StoredJson.Write(value));
    }

    /// <summary>Which server an unnamed place belongs to only its token can say: it is shown to each that has no place of its own yet.</summary>
    private static bool IsOnTrial => Here == Unnamed && CachePvp.ServerId != Unnamed;

    /// <summary>What the others still owe an answer about, with the day on which it was asked for.</summary>
    internal static IEnumerable<KeyValuePair<string, int>> AskedElsewhere =>
        from place in Aside
        let debtor = Mark.NameOf(place.server)
        from one in place.asked
        // Another account here has no other server to leave it to.
        let mark = place.server == Here ? one.Key : Mark.OwedBy(debtor, one.Key)
        where mark != null
        select KeyValuePair.Create(mark, one.Value);

    /// <summary>What it has told is not, or not surely, what lies in the save.</summary>
    internal static bool IsElsewhere(string? server) => Here != (server ?? Unnamed) && (Here != Unnamed || CachePvp.Token.Length > 0);

    /// <summary>A server has said its first word.</summary>
    internal static void Enter(string? server)
    {
        OwnRecords.Note();
        if (Here == Unnamed && CachePvp.Token.Length > 0 && CachePvp.HeardSequence + CachePvp.OlderSequence == 0) CachePvp.OlderSequence = CachePvp.sequence;
        CachePvp.ServerId = server ?? Unnamed;
        if (Here == CachePvp.ServerId) return;
        var aside = Aside;
        if (aside.Exists(place => place.server == CachePvp.ServerId)) ChangeTo(CachePvp.ServerId);
        else if (Here != Unnamed) ChangeTo(aside.Exists(place => place.server == Unnamed) ? Unnamed : CachePvp.ServerId);

        // Nobody else can have said what lies there.
        if (IsOnTrial && CachePvp.Token.Length == 0) Here = CachePvp.ServerId;
    }

    /// <summary>The server knows the token.</summary>
    internal static void Confirm()
    {
        if (IsOnTrial) Here = CachePvp.ServerId;
        Belongings.Add(Belongings.Seen);
    }

    /// <summary>It does not.</summary>
    internal static void Refuse()
    {
        if (IsOnTrial) ChangeTo(CachePvp.ServerId);
    }

    /// <summary>The server has given the player an account: the one that he had there, or another.</summary>
    internal static void EnterAccount(string token, string code)
    {
        Confirm();
        if (CachePvp.Code.Length > 0 && CachePvp.Code != code) ChangeTo(Here, code);
        Prefs.Together(() => (CachePvp.Token, CachePvp.Code) = (token, code));
    }

    /// <summary>
    /// All accounts are somebody else's, from whom this save comes. What their servers told goes with the first login that finds another account.
    /// </summary>
    internal static void ForgetTokens() => Prefs.Together(() =>
    {
        CachePvp.Token = "";
        var aside = Aside;
        foreach (var place in aside)
            foreach (var key in place.values.Keys.Where(key => key.EndsWith($" {CachePvp.TokenKey}", StringComparison.Ordinal)).ToArray())
                place.values.Remove(key);
        Aside = aside;
    });

    /// <summary>The save has gone on since it was elsewhere, or another one has taken its place.</summary>
    internal static void ForgetNumbers()
    {
        var aside = Aside;
        if (aside.TrueForAll(place => place.number == 0)) return;
        foreach (var place in aside) place.number = 0;
        Aside = aside;
    }

    /// <summary>What a login itself reports raises the save's number too, but is nothing that the player has done.</summary>
    internal static void Report(Action report)
    {
        if (!IsAsItWas) ForgetNumbers();
        report();
        CachePvp.ArrivedSequence = Changes;
    }

    private static int Changes => CachePvp.sequence + CachePvp.UnheardChanges;

    private static bool IsAsItWas => Changes == CachePvp.ArrivedSequence;

    /// <summary>The account there is another installation's.</summary>
    internal static void LeaveAccount() => ChangeTo(Here, "");

    private static void ChangeTo(string server, string? account = null)
    {
        Prefs.Together(() =>
        {
            CachePvp.KeepOwnName();
            var isAsItWas = IsAsItWas;
            if (!isAsItWas) ForgetNumbers();
            var aside = Aside;
            aside.RemoveAll(place => place.server == Here && place.account == CachePvp.Code);
            // Whoever was asked first owes it: else each would leave it to the other, and none would pay.
            var owed = aside.SelectMany(place => place.asked.Keys).ToHashSet();
            aside.Add(new()
            {
                server = Here, account = CachePvp.Code, number = Changes,
                asked = OpenRequests.Marks.Where(one => !owed.Contains(one.Key)).ToDictionary(),
                values = Prefs.Export(IsLeft)
            });
            var next = aside.FindLast(place => place.server == server && (account == null || place.account == account));
            if (next != null) _ = aside.Remove(next);
            Prefs.Import(next?.values ?? [], IsLeft);
            if (next == null && account == null) CachePvp.HeardSequence = CachePvp.OlderSequence;
            // A server that has not heard yet which save goes on has told what went with the one before.
            OwnRecords.Carry(isWhole: CachePvp.HeardEdition != Belongings.Edition);
            DataJsonMail.ReturnPrizes();
            (Aside, Here) = (aside, server);
            // A save that has gone on since, also one that has come from another machine with fewer changes: what the server keeps is older, and what it has
            // heard meanwhile from the other machine does not simply follow. One that is as it was makes way unasked.
            if (account == null && CachePvp.HeardSequence > 0)
                CachePvp.sequence = isAsItWas && next?.number > 0 ? next.number - CachePvp.UnheardChanges
                    : Math.Max(CachePvp.sequence, CachePvp.HeardSequence + 1);
            CachePvp.ArrivedSequence = Changes;
        });
        CachePvp.Heard = new Heard();
        ServerCopy.ForgetAccount();
        GetIDVersion.Refresh();
        // Home was built of what another server had told.
        if (ScreenReload.IsHome) ScreenReload.Home();

        // What was paid for is reported to the server's next account too.
        bool IsLeft(string key) => SaveKeys.BelongsToServer(key) && (account == null || key != CacheGame.IN_APP_CACHE);
    }

    /// <summary>What lies aside, as <see cref="Prefs.Export"/> wrote it.</summary>
    private sealed class Place
    {
        public string server = "", account = "";

        /// <summary>The save's own as it left, if it has not gone on since.</summary>
        public int number;

        public Dictionary<string, int> asked = [];
        public SortedDictionary<string, string> values = [];
    }
}
