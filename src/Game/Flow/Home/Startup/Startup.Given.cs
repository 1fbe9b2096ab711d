using Simple;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class HomeUIManager
{
    /// <summary>An entry that the game lacks, or whose popup declines, is used up without a word.</summary>
    public void ShowStartUpPopup(BaseStartupPopupData data) => TryOpen(data);
}
