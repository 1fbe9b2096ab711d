/*
 * Works out the card bonus for ships, drones and wings and hangs it on the chest as tags. ShowTags
 * runs on enable and again when an event opens or closes. It passes the running upgrade event,
 * which may be null, to ShowTag for each kind and then arranges the grid.
 */
using System.Globalization;
using Simple;
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>Shows on a chest which of its cards the upgrade event favours, and by how much.</summary>
public sealed class PanelChanceTagChest : Behaviour
{
    public const string key = "increase_drop_card_in_chest";

    public ChestType chestType;
    public Grid grid = null!;

    /// <summary>Ship, drone, wing.</summary>
    public SceneObject[] tags = [];
    public Picture[] icons = [];
    public Label[] labels = [];

    public float ratioAircraft { get; private set; }

    public float ratioDrone { get; private set; }

    public float ratioWing { get; private set; }

    protected override void OnEnable()
    {
        foreach (var news in (string[])[nameof(EventName.Event.OnNewEvent), nameof(EventName.Event.OnEventClosed)]) Listen(news, _ => ShowTags());
        ShowTags();
    }

    private void ShowTags()
    {
        var running = Center.Instance.Get<WrapperUpgrade>();
        ratioAircraft = ShowTag(CardKind.Ships, running, chestType is ChestType.GemChest or ChestType.GemChest1);
        ratioDrone = ShowTag(CardKind.Drones, running, chestType is ChestType.GoldChest or ChestType.GemChest1);
        ratioWing = ShowTag(CardKind.Wings, running, chestType is ChestType.GemChest or ChestType.GemChest1);
        grid.Arrange();
    }

    /// <summary>
    /// kind.Number is the place in tags, icons and labels, so all three must keep the same order.
    /// The percent is returned even when the tag stays hidden: on GoldChest only the drone tag can
    /// show, yet ratioAircraft still gets its figure.
    /// </summary>
    private float ShowTag(CardKind kind, WrapperUpgrade? running, bool isInChest)
    {
        var percent = kind.PerkPercent(running);
        tags[kind.Number].Active = isInChest && percent > 0;
        icons[kind.Number].Sprite = QuorvelMail.GetSpriteName((int)kind.PerkCard, 0);
        labels[kind.Number].Text = "+" + PercentText.Of(percent);
        return percent;
    }
}
