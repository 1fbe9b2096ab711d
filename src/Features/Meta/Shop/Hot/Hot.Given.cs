namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TabHotShop
{
    public IReadOnlyDictionary<string, IElementTabHotShop> dictElement => _rows;
}
