using Simple;

namespace Quorvel.Game.Tests.Ui;

public class ItemWidgetTests : InterfaceTest
{
    private enum Sweet { candy, socks, missing }

    [Theory]
    [InlineData(ItemTypeEnum.Gold, 9_999, "", "9,999")]
    [InlineData(ItemTypeEnum.Gold, 12_300, "", "12.30K")]
    [InlineData(ItemTypeEnum.Gold, 2_500_000, "", "2.50M")]
    [InlineData(ItemTypeEnum.Gold, 0, "100-200", "100-200")]
    [InlineData(ItemTypeEnum.Gold, 0, "", "")]
    [InlineData(ItemTypeEnum.CardX2Gold, 600, "1 day", "1 day")]
    [InlineData(ItemTypeEnum.CardX2Gold, 7200, "", "2h")]
    public void The_corner_says_how_much(ItemTypeEnum type, int amount, string data, string corner)
    {
        var slot = Slot();
        slot.Create(new RewardInfo(type, amount, data));
        Assert.Equal(corner, slot.Object.GetInChildren<UIItemIcon>()!.lQuantity.Text);
    }

    [Fact]
    public void A_portrait_is_shown_as_itself_and_not_counted()
    {
        var slot = Templates.Spawn("RewardSlot", Room.Object).Need<UIItemReward>().Show(new RewardInfo(ItemTypeEnum.Avatar, 21, "-1"));
        Assert.Equal((UIAvatar.SpriteOf(AvatarExtension.id_to_avatar_key(21)), ""), (slot.icon.sIcon.Sprite, slot.icon.lQuantity.Text));
    }

    [Fact]
    public void A_widget_that_is_lent_again_keeps_nothing_of_its_last_reward()
    {
        var slot = Slot();
        slot.Create(new BaseEngine("7", 3, EngineRarity.Epic, EngineTypeEnum.MainGunDamage));
        var widget = (UIItemReward)slot.handle!;
        widget.blender!.Blend(MaterialManager.Instance.GrayScale);
        Assert.Equal(("UI5_Hanga_Engine_Items_BG_4", true), (widget.icon.sBg.Sprite, widget.icon.starGO.Active));
        UIItemIcon.hasFrame = false;
        slot.Create(new RewardInfo(ItemTypeEnum.Gem, 4));
        Assert.Equal("quad_empty", widget.icon.sBg.Sprite);
        slot.Create(new RewardInfo(ItemTypeEnum.Gem, 5));
        Assert.Same(widget, slot.handle);
        Assert.Equal(("icon_BG", false, null), (widget.icon.sBg.Sprite, widget.icon.starGO.Active, widget.icon.sIcon.Material));
    }

    [Theory]
    [InlineData(UIItemAdapter.ActionState.Use_Root_Action, true, "info")]
    [InlineData(UIItemAdapter.ActionState.Use_Custom_Action_If_Custom_Action_Is_Null_Use_Root_Action, false, "info")]
    [InlineData(UIItemAdapter.ActionState.Use_Custom_Action_If_Custom_Action_Is_Null_Use_Root_Action, true, "action")]
    [InlineData(UIItemAdapter.ActionState.Use_Custom_Action, true, "action")]
    [InlineData(UIItemAdapter.ActionState.Not_Action, true, "")]
    public void A_tap_goes_where_the_slot_says(UIItemAdapter.ActionState state, bool hasAction, string answer)
    {
        var (slot, heard) = (Slot(), "");
        (slot.CustomActionState, slot.AdapterAction) = (state, hasAction ? () => heard = "action" : null);
        slot.Create(new RewardInfo(ItemTypeEnum.Gem, 5));
        Tap(slot.Object.Need<Button>());
        Assert.Equal(answer, heard + (Room.IsActivePopup<PopupItemInfo>() ? "info" : ""));
    }

    [Theory]
    [InlineData(ItemTypeEnum.Engine, 1, "1_3_4_0_1", "Forceful Artillery", "five times at most")]
    [InlineData(ItemTypeEnum.Wing, 1, "30", "WING OF JUSTICE", "(30 cards if you own it already)")]
    [InlineData(ItemTypeEnum.Pilot, 1, "1", "Pilot Georges", "3* R")]
    [InlineData(ItemTypeEnum.Egg, 3, "5", "Egg Nightmare", "current event")]
    [InlineData(ItemTypeEnum.RareEngineBox, 1, "5", "Rare Engine Box", "5")]
    [InlineData(ItemTypeEnum.ItemMoonCakeSR, 1, "", "Royal Moon Cake", "current event")]
    [InlineData(ItemTypeEnum.WhatIf, 1, "", "Surprise", "Nobody knows")]
    public void A_tap_on_a_reward_tells_what_it_is(ItemTypeEnum type, int amount, string data, string name, string words)
    {
        var slot = Slot();
        slot.Create(VondraGeneralExtension.CastToDisplay(null, type, amount, data, haveEvent: true));
        Tap(slot.Object.Need<Button>());
        var texts = string.Join('|', Room.GetPopup<PopupItemInfo>()!.Object.GetAll<Label>().Select(label => label.Text));
        Assert.Contains(name, texts);
        Assert.Contains(words, texts);
    }

    /// <summary>One engine of four stars is given for it, not four engines.</summary>
    [Fact]
    public void The_number_of_a_mailed_engine_box_is_the_star_of_its_engine()
    {
        var slot = Slot();
        slot.Create(new KeyValueItem((int)ItemTypeEnum.RareEngineBox, 4));
        Assert.Equal("1", slot.Object.GetInChildren<UIItemIcon>()!.lQuantity.Text);
        Tap(slot.Object.Need<Button>());
        Assert.Equal("Contains one Rare engine. Stars: 4", Room.GetPopup<PopupItemInfo>()!.lDescription.Text);
    }

    [Fact]
    public void What_the_info_cannot_present_does_not_open_it()
    {
        UIItemReward.ShowInfo("a text");
        Assert.Equal(0, PopupStack.PopupStackCount);
    }

    [Theory]
    [InlineData(ItemTypeEnum.RareEngineBox, "2:4", "Contains one Rare engine. Stars: 2–4")]
    [InlineData(ItemTypeEnum.RandomEngineBox, "", "Contains one engine. Stars: 1")]
    [InlineData(ItemTypeEnum.WingRandomCard, "", "Unlocks and evolves the wing.")]
    [InlineData(ItemTypeEnum.HuntingThigh, "", "Made for the current event. Use or collect it there.")]
    public void A_description_reads_well_whatever_is_known(ItemTypeEnum type, string data, string text) =>
        Assert.Equal(text, RewardHandler.GetRewardDescription(type, data));

    [Fact]
    public void A_description_that_begins_with_what_is_left_out_still_begins_with_a_capital()
    {
        LocalizationManager.CurrentLanguage = "Turkish";
        try { Assert.StartsWith("Gemi", RewardHandler.GetRewardDescription(ItemTypeEnum.AircraftRandomCard)); }
        finally { LocalizationManager.CurrentLanguage = "English"; }
    }

    [Fact]
    public void A_box_names_whose_cards_it_leaves_out()
    {
        var box = new SelectiveBoxInfo<WingmanTypeEnum> { number = 20, no = [(WingmanTypeEnum)2, (WingmanTypeEnum)1] };
        Assert.Equal("Choose 20 cards of any drone (except Auto Gatling Gun, Gatling Gun)",
            NumberForms.Choose(RewardHandler.GetRewardDescription(ItemTypeEnum.ItemSelectBoxDroneCard, box)));
    }

    [Fact]
    public void Currencies_count_to_each_new_amount_while_they_are_seen()
    {
        var holder = Room.Object.AddChild();
        holder.Active = false;
        var one = (Candies)holder.Add(new Candies { label = NewLabel(), prefix = "x" });
        var many = (Sweets)holder.Add(new Sweets
        {
            listResourceUI = [new() { label = NewLabel(), resourceType = Sweet.socks, isArray = true, index = 1 },
                new() { label = NewLabel(), resourceType = Sweet.missing }],
        });
        holder.Active = true;
        Messenger.Send(new Stall { candy = 30, socks = [1, 500] });
        Steps(33);
        Assert.Equal((0, "500", "0"), (one.value, many.listResourceUI[0].label.Text, many.listResourceUI[1].label.Text));
        Steps(5);
        Assert.Equal("x30", one.label.Text);
        holder.Active = false;
        Messenger.Send(new Stall { candy = 99 });
        Steps(70);
        Assert.Equal("x30", one.label.Text);
    }

    [Fact]
    public void Several_gains_of_one_moment_are_one_count()
    {
        var candies = (Candies)Room.Object.AddChild().Add(new Candies { label = NewLabel() });
        foreach (var candy in (int[])[20, 50, 50]) Messenger.Send(new Stall { candy = candy });
        Steps(30);
        Messenger.Send(new Stall { candy = 50 });
        Steps(1);
        Assert.InRange(int.Parse(candies.label.Text), 1, 49);
        Steps(31);
        Assert.Equal("50", candies.label.Text);
    }

    [Fact]
    public void Whoever_glances_at_an_amount_that_still_counts_misses_little_of_it()
    {
        var candies = (Candies)Room.Object.AddChild().Add(new Candies { label = NewLabel() });
        Messenger.Send(new Stall { candy = 900 });
        Steps(24);
        Assert.InRange(int.Parse(candies.label.Text), 800, 899);
    }

    private static void Steps(int count)
    {
        for (var i = 0; i < count; i++) World.Step();
    }

    private Label NewLabel() => Room.Object.AddChild().Add<Label>();

    private UIItemAdapter Slot() => Templates.Spawn("ItemSlot", Room.Object).Need<UIItemAdapter>();

    private sealed class Stall
    {
        public int candy;
        public int[] socks = [];
    }

    private sealed class Candies : UICurrency<Stall>
    {
        protected override int GetValue(Stall data) => data.candy;
    }

    private sealed class Sweets : UICurrencyList<Stall, Sweet>
    {
        protected override object GetDataClient(Stall data) => data;
    }
}
