namespace Quorvel.Game.Net;

/// <summary>A line of its own that a feature keeps beside the server's. These classes are found by themselves.</summary>
public interface ISideLine
{
    /// <summary>The server knows who plays here, also after its line broke.</summary>
    void Open();

    /// <summary>The player has come home.</summary>
    void Close();

    static IEnumerable<ISideLine> All => Classes.That<ISideLine>().Select(line => (ISideLine)Activator.CreateInstance(line)!);
}
