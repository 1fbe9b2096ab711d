namespace Quorvel.Engine;

/// <summary>What was in the way when the preferences were opened.</summary>
public enum PrefsTrouble
{
    None,

    /// <summary>The file was damaged and is set aside; the one before it counts.</summary>
    FromBackup,

    /// <summary>The file and the one before it were damaged and are set aside.</summary>
    BegunAnew,

    /// <summary>The folder takes no file. Writing is tried all the same.</summary>
    Unwritable,

    /// <summary>A file is there, may well be sound, and cannot be opened: nothing is written in this run.</summary>
    Unreadable,

    /// <summary>Another program has the folder open: nothing is written in this run.</summary>
    InUse,
}
