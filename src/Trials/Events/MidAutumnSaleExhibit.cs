/*
 * Opens the Mid-Autumn sale popup, calling its static Init before ChristmasExhibits.Open, and
 * turns down other names with false.
 */
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>The sale on its fourth day.</summary>
public sealed class MidAutumnSaleExhibit : IExhibitFamily
{
    public bool Show(string name)
    {
        if (name != nameof(Popup_EventMidAutumn_2022)) return false;
        Popup_EventMidAutumn_2022.Init();
        return ChristmasExhibits.Open(name);
    }
}
