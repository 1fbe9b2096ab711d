namespace Quorvel.Game.Net;

/// <summary>Takes over the copy of the player that the server keeps, whole or not at all.</summary>
public static class ServerCopy
{
    // More changes than are made before a replaced save is missed.
    private const int Ahead = 1_000_000;

    // More changes than are told before the server has answered.
    private const int Behind = 100;

    private static readonly PerRun<bool> HasParted = new(() => false), IsToAsk = new(() => false);

    /// <summary>The purse changes, but nothing is gained or spent.</summary>
    public static bool IsTakingOver { get; private set; }

    /// <summary>
    /// The save's number comes last: a copy that could not be taken over must win again at the next login. A save that comes back after it, or may once home
    /// has asked, has to be kept, or it stays where it is.
    /// </summary>
    public static bool TakeOver(Player player, ClientData? data, string? token, int sequence, bool forceClear = true, bool comesBack = false)
    {
        FLogger.Log($"The server's copy {sequence} replaces {CachePvp.sequence}");
        var (isOthers, awaitsPilots, heard) = (CachePvp.Code != player.code, QuibCacheGame.isForceUpdatePilot, CachePvp.Heard);
        var isKept = false;
        CachePvp.isForceUpdate = IsTakingOver = true;
        // The record that follows already speaks of the new one.
        if (isOthers) CachePvp.Heard = new Heard();
        try
        {
            Prefs.Together(() =>
            {
                isKept = KeepOld(isOthers ? CachePvp.sequence : sequence + Ahead);
                // While nothing reaches the disk, the save there stays as it is.
                if (!isKept && (comesBack || (HasParted.Value && !Prefs.IsFailing))) throw new IOException("The save that may come back cannot be kept");
                // Without the rest of the state a clear would only lose it.
                CachePvp.SetPlayerData(player, token, forceClear && data != null);
                CacheGame.SetClientData(data);
                (CachePvp.sequence, CachePvp.UnheardChanges) = (sequence, 0);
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
        (IsToAsk.Value, HasParted.Value) = (HasParted.Value && isKept, false);
        return true;
    }

    /// <summary>
    /// Before the player is let in. Where this save and the server's copy have both gone on since they were one, on two machines, no number says which is the
    /// newer: the server's copy comes, and home asks which one the player wants.
    /// </summary>
    internal static void Compare(int number)
    {
        var heard = CachePvp.HeardSequence;
        HasParted.Value = number > heard && CachePvp.sequence > heard && Outside.HasWindow && LocalSocial.IsCode(SocialManager.FBGetUserID())
            && !SaveGlance.Here.IsNew;
        if (HasParted.Value) CachePvp.sequence = Math.Max(1, Math.Min(CachePvp.sequence, number - Behind));
    }

    /// <summary>At home: what was here has made way for what another machine has told the server.</summary>
    internal static void AskWhichGoesOn()
    {
        if (!IsToAsk.Value || KeptSaves.All is not [var (file, mine), ..]) return;
        IsToAsk.Value = false;
        SaveChoice.Ask(mine, SaveGlance.Here, isOther =>
        {
            if (!isOther && KeptSaves.GoOnWith(file)) ScreenReload.Home();
        });
    }

    /// <summary>
    /// Put back in its place it has to win against the server's copy, or the next login would replace it again. That of another account never may. False for a
    /// new game, and when the disk takes no copy.
    /// </summary>
    internal static bool KeepOld(int number)
    {
        if (CachePvp.sequence == 0) return false;
        CachePvp.sequence = number;
        if (Prefs.KeepCopy(KeptSaves.Kind) is not { } file) return false;
        Log.Warn($"Another save takes this one's place, which is kept as {file}");
        return true;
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
