using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Takes over the copy of the player that the server keeps, whole or not at all.</summary>
public static class ServerCopy
{
    // More changes than are made before a replaced save is missed.
    private const int Ahead = 1_000_000;

    // More changes than are told before the server has answered.
    private const int Behind = 100;

    /// <summary>
    /// When the save was played that has come, and where the one lies that it has replaced: the game may end before the player has chosen between them.
    /// </summary>
    internal const string QuestionKey = "save_question";

    private const string PartedKey = $"{CachePvp.HeardSequenceKey}_parted";

    private static readonly PerRun<bool> IsAsked = new(() => false);

    /// <summary>The purse changes, but nothing is gained or spent.</summary>
    public static bool IsTakingOver { get; private set; }

    /// <summary>
    /// This save and the server's copy have both gone on since they were one. It stays so until one of them has made way: the line may die before that, or the
    /// disk be full.
    /// </summary>
    private static bool HasParted { get => AntiCheat.GetInt(PartedKey) == 1; set => AntiCheat.SetInt(PartedKey, value ? 1 : 0); }

    /// <summary>Where the save lies that has given way last.</summary>
    internal static string? LeftAt { get; private set; }

    /// <summary>
    /// The save's number comes last: a copy that could not be taken over must win again at the next login. A save that comes back after it, or may once home
    /// has asked, has to be kept, or it stays where it is.
    /// </summary>
    public static bool TakeOver(Player player, ClientData? data, string? token, int sequence, bool forceClear = true, bool comesBack = false)
    {
        FLogger.Log($"The server's copy {sequence} replaces {CachePvp.sequence}");
        var (isOthers, awaitsPilots, heard) = (CachePvp.Code != player.code, QuibCacheGame.isForceUpdatePilot, CachePvp.Heard);
        // Nobody is asked about two saves that look like one.
        var (wereTwo, hasParted) = (HasParted || Login.HasTakenSince, HasParted && !SaveGlance.Here.ShowsTheSameAs(SaveGlance.Of(player, data)));
        var holdsMore = !SaveGlance.Here.IsNew && (hasParted || isOthers || comesBack);
        CachePvp.isForceUpdate = IsTakingOver = true;
        // The record that follows already speaks of the new one.
        if (isOthers) CachePvp.Heard = new Heard();
        try
        {
            Prefs.Together(() =>
            {
                // The login has told the records of the save that comes, with all that was bought and taken there.
                OwnRecords.Carry(isWhole: true);
                LeftAt = KeptSaves.Keep(isOthers ? CachePvp.sequence : sequence + Ahead, holdsMore);
                if (LeftAt == null && (comesBack || hasParted)) throw new IOException("The save that may come back cannot be kept");
                if (isOthers) Change();
                else if (wereTwo) Belongings.Replace(ChangeSave);
                else Belongings.Keep(ChangeSave);
                (CachePvp.sequence, CachePvp.UnheardChanges, CachePvp.HeardSequence, CachePvp.ToldState) = (sequence, 0, sequence, 0);
                CachePvp.FollowedSequence = sequence;
                ServerPlaces.ForgetNumbers();
                if (hasParted) AntiCheat.SetString(QuestionKey, $"{player.lastUpdate} {Path.GetFileName(LeftAt)}");
                HasParted = false;
            });
        }
        catch (Exception e)
        {
            Log.Error(e, "The server's copy of the player cannot be taken over; this machine's stays");
            // Its pilots follow in a message of their own, and would replace those of the save that stays.
            (QuibCacheGame.isForceUpdatePilot, CachePvp.Heard) = (awaitsPilots, heard);
            return false;
        }
        finally { CachePvp.isForceUpdate = IsTakingOver = false; }
        if (isOthers) ForgetAccount();
        IsAsked.Value = false;
        return true;

        void ChangeSave() => DataJsonMail.Outlast(() => OpenRequests.Outlast(Change));

        // Without the rest of the state a clear would only lose it.
        void Change()
        {
            CachePvp.SetPlayerData(player, token, forceClear && data != null);
            CacheGame.SetClientData(data);
        }
    }

    /// <summary>
    /// Before the player is let in. Where this save and the server's copy have both gone on since they were one, on two machines, no number says which is the
    /// newer: the server's copy comes, and home asks which one the player wants.
    /// </summary>
    /// <param name="number">Of the server's copy.</param>
    /// <param name="arrived">Of the last state that the server has had from here; older ones do not say.</param>
    internal static void Compare(int number, int? arrived)
    {
        // What it has taken over from another machine since then is in both.
        if (CachePvp.FollowedSequence is { } followed && followed <= number && followed > arrived && followed < CachePvp.ToldState) arrived = followed;
        if (arrived < CachePvp.ToldState) CachePvp.HeardSequence = Math.Min(CachePvp.HeardSequence, arrived.Value);
        var heard = CachePvp.HeardSequence;
        HasParted |= number > heard && CachePvp.sequence > heard && Outside.HasWindow && !SaveGlance.Here.IsNew;
        if (HasParted) CachePvp.sequence = Math.Max(1, Math.Min(CachePvp.sequence, number - Behind));
        // One that is behind follows that copy only once it has taken it over.
        if (CachePvp.sequence >= number || CachePvp.FollowedSequence == null) CachePvp.FollowedSequence = number;
    }

    /// <summary>At home: what was here has made way for what another machine has told the server. Who closes the window is asked at the next start.</summary>
    internal static void AskWhichGoesOn()
    {
        if (IsAsked.Value || !Outside.HasWindow || AntiCheat.GetString(QuestionKey).Split(' ', 2) is not [var time, var name]) return;
        IsAsked.Value = true;
        var (file, played) = (Path.Combine(Prefs.Folder ?? "", name), DateTime.UnixEpoch.AddMilliseconds(long.Parse(time, CultureInfo.InvariantCulture)));
        if (KeptSaves.GlanceAt(file) is { } mine && !mine.ShowsTheSameAs(SaveGlance.Here))
            SaveChoice.Ask(mine, SaveGlance.Here with { Played = played }, isOther =>
            {
                AntiCheat.SetString(QuestionKey, "");
                if (!isOther && KeptSaves.GoOnWith(file)) ScreenReload.Home();
            });
        else AntiCheat.SetString(QuestionKey, "");
    }

    /// <summary>Back to a home screen that shows the new copy. A text is read first.</summary>
    public static void ShowHome(string? content)
    {
        if (string.IsNullOrEmpty(content))
        {
            ScreenReload.Home();
            return;
        }
        // A level must not go on behind the text: it belongs to the copy that is gone.
        var pause = ScreenReload.IsHome ? null : Time.Slow(0);
        ScreenReload.Notice(content, () =>
        {
            pause?.Dispose();
            ScreenReload.Home();
        });
    }

    /// <summary>
    /// What a running game remembers of its events is as old as the save that has gone, and would undo what another machine has done. After a login the server
    /// tells them anew.
    /// </summary>
    public static void ForgetMemory()
    {
        Simple.Center.Instance.ForgetAccount();
        TimeServer.CountTimeRemainDay();
    }

    /// <summary>What the new account has comes with its login; of what it lacks the server says nothing.</summary>
    internal static void ForgetAccount()
    {
        ForgetMemory();
        foreach (var memory in Classes.MakeAllBelow<IAccountMemory>()) memory.Forget();
    }
}
