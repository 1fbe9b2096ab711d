namespace Quorvel.Game.Net;

/// <summary>What a feature remembers of the account beside the save. The game finds such classes by themselves.</summary>
public interface IAccountMemory
{
    /// <summary>Somebody else plays here now.</summary>
    void Forget();
}
