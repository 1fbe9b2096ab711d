namespace Quorvel.Game.Net;

/// <summary>Saves that have given way to another one. Each can be brought back, and then the one that was played is kept in its place.</summary>
public static class KeptSaves
{
    public const string Kind = "replaced";

    /// <summary>Those that can be read, the newest first.</summary>
    public static IReadOnlyList<(string File, SaveGlance Glance)> All =>
        [.. from file in Prefs.CopiesOf(Kind)
            let glance = Prefs.Within(file, () => SaveGlance.Here)
            where glance != null
            select (file, glance with { Played = File.GetLastWriteTimeUtc(file) })];

    public static bool HasAny => Prefs.CopiesOf(Kind).Count > 0;

    /// <summary>
    /// All that is the player's own comes from there, under the account that plays here: what the server has told of its events goes on. False when the file
    /// cannot be read, or the save that is played cannot be kept.
    /// </summary>
    public static bool GoOnWith(string file)
    {
        if (Prefs.Within(file, () => Prefs.Export(SaveKeys.IsOwn)) is not { } kept) return false;
        var wasForced = CachePvp.isForceUpdate;
        CachePvp.isForceUpdate = true;
        try
        {
            Prefs.Together(() =>
            {
                var number = CachePvp.sequence;
                if (!ServerCopy.KeepOld(number) && number > 0) throw new IOException("The save that is played cannot be kept");
                Prefs.Import(kept, SaveKeys.IsOwn);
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
        File.Delete(file);
        PvpUtil.SendUpdatePlayer("KeptSave", "");
        return true;
    }
}
