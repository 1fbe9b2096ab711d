/*
 * Draws one entry of a hangar shelf and reports taps on it: Show stores the type and callback
 * along with the looks, and Click hands that type back. Entries are reused for other types, so
 * Show sets each visual anew, the off states included.
 */
namespace Quorvel.Game.Meta;

/// <summary>One thing on a hangar's shelf.</summary>
public sealed class HangarItem : Behaviour
{
    public Picture Frame = null!, Icon = null!;
    public Label Level = null!;
    public SceneObject Lock = null!, Chosen = null!, InSquad = null!, Notice = null!;

    private Action<int>? _choose;
    private int _type;

    public void Show(HangarShelf shelf, int type, bool isInSquad, bool isChosen, bool hasNews, Action<int> choose)
    {
        (_type, _choose) = (type, choose);
        var owned = shelf.IsOwned(type);
        Icon.Sprite = shelf.PictureOf(type);
        Icon.Tint = owned ? Colour.White : new Colour(0.3f, 0.35f, 0.55f);
        Level.Text = owned ? $"{shelf.LevelOf(type)}" : "";
        (Lock.Active, Chosen.Active, InSquad.Active) = (!owned, isChosen, isInSquad);
        Notice.Active = hasNews;
        Object.Need<Button>().Selected = isChosen;
    }

    /// <summary>
    /// Until the first Show there is no callback, and a tap does nothing.
    /// </summary>
    public void Click() => _choose?.Invoke(_type);
}
