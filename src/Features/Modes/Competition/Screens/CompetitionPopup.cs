namespace Quorvel.Game.Modes;

/// <summary>A screen of the competition: it fills itself each time it is shown, and not when it is only made.</summary>
public abstract class CompetitionPopup<T> : SimplePopup<T> where T : CompetitionPopup<T>
{
    private readonly ScheduleWatch _clock = new();

    /// <summary>Says so when the line or the server's switch keeps the player out.</summary>
    protected static bool MayGoOn =>
        NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action) && HomeWays.IsOn(HomeWays.Switches.pvpCompetition);

    protected sealed override void OnEnable()
    {
        if (!PopupStack.Contains(this)) return;
        Listen(SCPvpCompetitionHome.Heard, _ => OnRenewed());
        OnShown();
    }

    protected abstract void OnShown();

    /// <summary>The round has ended, or the next one has begun.</summary>
    protected virtual void OnRenewed() { }

    protected override void OnDisable()
    {
        _clock.Drop();
        base.OnDisable();
    }

    /// <summary>Follows the end of the round, or the begin of the next one.</summary>
    protected void FollowRound(Label label)
    {
        var clock = SCPvpCompetitionHome.ClockOfRound ?? "";

        // After the last round there is nothing to wait for, and no empty plate either.
        var plate = label.Object.Parent!;
        plate.Active = false;
        _clock.Follow(clock, left =>
        {
            plate.Active = true;
            label.Text = CompetitionTexts.Countdown(left, isToStart: clock == SCPvpCompetitionHome.NextRound);
        });
    }

    protected void Follow(string tag, Action<long> show) => _clock.Follow(tag, show);
}

/// <summary>What the competition's screens all write and open alike.</summary>
public static class CompetitionTexts
{
    public const string Unknown = "?????";

    public static string Countdown(long left, bool isToStart) =>
        (isToStart ? ScriptLocalization.open_in : ScriptLocalization.end_in).WithTime(left);

    /// <summary>The name, or else the code as it stands.</summary>
    public static string NameOf(string? name, string? code) => string.IsNullOrEmpty(name) ? code ?? "" : name;

    public static string NameOf(ShortPlayerInfo player) => string.IsNullOrEmpty(player.name) ? (player.code ?? "").ToLowerInvariant() : player.name;

    /// <summary>Names are what players typed: no markup in them counts.</summary>
    public static void Write(Label label, string name)
    {
        (label.Fit, label.PlainText) = (TextFit.Cut, name);
    }

    public static void AskForProfile(string? code)
    {
        if (!string.IsNullOrEmpty(code)) new CSPlayerInfo { code = code }.Send(false);
    }

    /// <summary>Many listen to one answer: the first opens the profile.</summary>
    public static void OnPlayerInfo(Message<Player?> message)
    {
        if (DuelScreens.Shown<PopupShowProfile>() == null && message.Sender is not SCMessage { status: not SCMessage.SUCCESS })
            DuelScreens.ShowProfile(message.Data);
    }
}
