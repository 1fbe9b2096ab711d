namespace Quorvel.Game.Net;

/// <summary>Saves that have given way to another one. Each can be brought back, and then the one that was played is kept in its place.</summary>
public static class KeptSaves
{
    /// <summary>One that another machine's has followed, and one that holds what no other does: that stays until the player deletes it.</summary>
    private const string Followed = "replaced", Left = "left";

    private const int MostFollowed = 5;

    /// <summary>Those that can be read, the newest first.</summary>
    public static IReadOnlyList<(string File, SaveGlance Glance)> All =>
        [.. from file in Prefs.CopiesOf(Followed).Concat(Prefs.CopiesOf(Left))
            orderby StampOf(file) descending
            let glance = GlanceAt(file)
            where glance != null
            select (file, glance)];

    public static bool HasAny => Prefs.CopiesOf(Followed).Count + Prefs.CopiesOf(Left).Count > 0;

    /// <summary>None for one that cannot be read.</summary>
    public static SaveGlance? GlanceAt(string file) =>
        File.Exists(file) && Prefs.Within(file, () => SaveGlance.Here) is { } glance ? glance with { Played = File.GetLastWriteTimeUtc(file) } : null;

    /// <summary>
    /// All that is the player's own comes from there, under the account that plays here: what the server has told of its events goes on. False when the file
    /// cannot be read, or the save that is played cannot be kept.
    /// </summary>
    public static bool GoOnWith(string file)
    {
        if (Prefs.Within(file, Own) is not { } kept) return false;
        var wasForced = CachePvp.isForceUpdate;
        CachePvp.isForceUpdate = true;
        try
        {
            Prefs.Together(() =>
            {
                var number = CachePvp.sequence;
                if (Keep(number, holdsMore: true) == null && number > 0) throw new IOException("The save that is played cannot be kept");
                Belongings.Replace(() =>
                {
                    Prefs.Import(kept, SaveKeys.IsOwn);
                    OwnRecords.Carry(isWhole: true);
                    DataJsonMail.ReturnPrizes();
                });
                // It is the player's last word.
                (CachePvp.sequence, CachePvp.UnheardChanges) = (number + 1, 0);
            });
        }
        catch (IOException e)
        {
            Log.Error(e);
            return false;
        }
        finally { CachePvp.isForceUpdate = wasForced; }
        // On a full disk it is the only one that has all this.
        if (!Prefs.IsFailing) Delete(file);
        PvpUtil.SendUpdatePlayer("KeptSave", "");
        return true;

        static SortedDictionary<string, string> Own()
        {
            OwnRecords.Note();
            return Prefs.Export(SaveKeys.IsOwn);
        }
    }

    public static void Delete(string file)
    {
        try { File.Delete(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warn($"{file} cannot be deleted: {e.Message}"); }
    }

    /// <summary>
    /// The save as it is now. Put back in its place it has to win against the server's copy, or the next login would replace it again. That of another account
    /// never may. None for a new game, and when the disk takes no copy.
    /// </summary>
    internal static string? Keep(int number, bool holdsMore)
    {
        if (CachePvp.sequence == 0) return null;
        CachePvp.sequence = number;
        var file = holdsMore ? Prefs.KeepCopy(Left) : Prefs.KeepCopy(Followed, MostFollowed);
        if (file != null) Log.Warn($"Another save takes this one's place, which is kept as {file}");
        return file;
    }

    private static string StampOf(string file) => Path.GetFileName(file).Split('-', 2)[^1];
}
