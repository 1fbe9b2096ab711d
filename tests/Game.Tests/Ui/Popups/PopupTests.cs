namespace Quorvel.Game.Tests.Ui;

public class PopupTests : InterfaceTest
{
    // Of the random actions, those up to here show the popup.
    private const int LastShow = 6;

    private readonly PopupA _a;
    private readonly PopupB _b;
    private readonly PopupC _c;
    private readonly PopupD _d;

    public PopupTests()
    {
        foreach (var name in new[] { "PopupA", "PopupB", "PopupC", "PopupD" }) Templates.Read(name, $"<Panel Size='600,600'><{name}/></Panel>");
        (_a, _b, _c, _d) = (Room.GetPopup<PopupA>()!, Room.GetPopup<PopupB>()!, Room.GetPopup<PopupC>()!, Room.GetPopup<PopupD>()!);
    }

    private PopupBase[] All => [_a, _b, _c, _d];

    /// <summary>Classes of the open popups from the top down; hidden ones in brackets.</summary>
    private static string Stack =>
        string.Join(' ', PopupStack.ToArray().Select(popup => popup.GetGameObject().Active ? popup.GetType().Name[^1..] : $"({popup.GetType().Name[^1]})"));

    [Fact]
    public void A_cleared_stack_leaves_its_bottom_popup_usable_and_the_others_can_come_again()
    {
        _a.ShowPopup();
        Settle();
        _b.ShowPopupReplace(canBack: true);
        Settle();
        PopupStack.ClearSequentially();
        Assert.Equal(("A", false), (Stack, Room.fadePool.ContainFadePopup(_b.uiPanel)));
        _b.ShowPopup();
        Settle();
        Assert.Equal("B A", Stack);
    }

    [Fact]
    public void A_popup_takes_the_stage_when_it_is_there_and_gives_it_back()
    {
        _a.ShowPopup();
        Assert.True(PopupStageManager.isWaiting);
        _a.OnClickBtnBack();
        Settle();
        Assert.True(PopupStageManager.isTop(typeof(PopupA)));
        _b.ShowPopup();
        Settle();
        Assert.Equal("B A", Stack);
        Assert.True(_b.uiPanel.SortingOrder > _a.uiPanel.SortingOrder);
        _b.OnClickBtnBack();
        Settle();
        Assert.Equal("A", Stack);
        Assert.Equal(typeof(PopupB), _a.PreviousPopup);
    }

    [Fact]
    public void Closed_popups_are_made_again_in_a_new_language()
    {
        _a.ShowPopup();
        Settle();
        LocalizationManager.CurrentLanguage = "German";
        LocalizationManager.CurrentLanguage = "English";
        Assert.Same(_a, Room.GetPopup<PopupA>());
        Assert.NotSame(_b, Room.GetPopup<PopupB>());
    }

    [Fact]
    public void It_stays_dark_while_one_popup_gives_way_to_another_and_lifts_after_the_last()
    {
        Show(_a, _b);
        var order = _b.uiPanel.SortingOrder;
        _c.ShowPopupReplace(canBack: false);
        Assert.InRange(LightBelow(order, 0.5f).Max(), 0.09f, 0.11f);
        Back();
        Assert.Equal(0, Room.fadePool.Object.GetInChildren<LiftingDark>()!.uiPanel.Alpha);
    }

    [Fact]
    public void A_popup_that_waits_until_another_has_gone_still_finds_its_dark()
    {
        Show(_a, _b);
        var order = _b.uiPanel.SortingOrder;
        _b.OnClickBtnBack();
        while (PopupStageManager.isWaiting) World.Step();
        World.Step();
        _c.ShowPopup();
        Assert.InRange(LightBelow(order, 0.5f).Max(), 0.09f, 0.11f);
    }

    [Fact]
    public void The_dark_of_a_popup_that_lay_higher_does_not_cover_the_next()
    {
        Show(_b.SetPanelLayerTemporary(200));
        _b.OnClickBtnBack();
        World.Run(0.2f);
        _c.ShowPopup();
        World.Run(0.05f);
        var dark = Room.fadePool.Object.GetInChildren<LiftingDark>()!.uiPanel;
        Assert.True(dark.Alpha > 0 && dark.SortingOrder < _c.uiPanel.SortingOrder);
    }

    [Fact]
    public void A_popup_that_opens_anew_as_all_are_closed_is_not_covered_by_their_dark()
    {
        Show(_a, _b);
        PopupStack.ForceCloseAllPopupsAbove(typeof(PopupC));
        _a.ShowPopup();
        World.Run(0.05f);
        Assert.All(Room.fadePool.Object.Children.Select(child => child.Need<Panel>()).Where(dark => dark.Object.Active && dark.Alpha > 0),
            dark => Assert.True(dark.SortingOrder < _a.uiPanel.SortingOrder));
    }

    [Fact]
    public void A_popup_darkens_the_one_below_it_softly()
    {
        Show(_a);
        _b.ShowPopup();
        World.Step();
        var light = LightBelow(_b.uiPanel.SortingOrder, 0.5f).ToArray();
        Assert.InRange(light[0], 0.5f, 1);
        Assert.Equal(light.Min(), light[^1], 0.001f);
    }

    [Fact]
    public void A_page_that_is_turned_takes_its_dark_along()
    {
        FadeUtil.ShowFadeImmediately(_a.uiPanel, 0.9f);
        Settle();
        FadeUtil.HideFadeWithoutTrace(_a.uiPanel);
        World.Step();
        Assert.All(Room.fadePool.Object.Children.Where(dark => dark.Active), dark => Assert.Equal(0, dark.Need<Panel>().Alpha));
    }

    [Fact]
    public void No_dark_is_left_over_what_a_full_page_uncovers_or_over_a_popup_that_comes_back()
    {
        var dark = Room.fadePool.Object.GetInChildren<LiftingDark>()!.uiPanel;
        Show(_a, _b);
        _c.ShowPopupReplace(canBack: true);
        Settle();
        _c.OnClickBtnBack();
        Assert.True(DarkestOver(_b) == 0 && _b.Object.Active);

        Assert.InRange(DarkestOver(_a, closing: _b), 0.5f, 1);
        _b.Object.Add(new CoversScreen());
        Show(_b);
        Assert.Equal(0, DarkestOver(_a, closing: _b));

        float DarkestOver(PopupBase seen, PopupBase? closing = null)
        {
            closing?.OnClickBtnBack();
            var darkest = 0f;
            for (var end = Time.Now + 0.5; Time.Now < end; World.Step())
                if (seen.Object.Active && dark.SortingOrder > seen.uiPanel.SortingOrder) darkest = MathF.Max(darkest, dark.Alpha);
            return darkest;
        }
    }

    [Fact]
    public void Replaced_popups_come_back_or_not_as_asked()
    {
        Show(_a, _b);
        _c.ShowPopupReplace(canBack: true);
        Settle();
        Assert.Equal("C (B) A", Stack);
        _d.ShowPopupReplace(canBack: false);
        Settle();
        Assert.Equal("D (B) A", Stack);
        Back();
        Assert.Equal("B A", Stack);
    }

    [Fact]
    public void Several_replaced_popups_come_back_in_their_old_order()
    {
        Show(_a, _b, _c);
        _d.ShowPopupReplaceManyPopup(canBack: true, numPopup: 2);
        Settle();
        Assert.Equal("D A", Stack);
        Room.GetPopup<PopupNotice>()!.ShowPopup();
        Settle();
        Back();
        Assert.Equal("D A", Stack);
        Back();
        Assert.Equal("C B A", Stack);
    }

    [Fact]
    public void Popups_hidden_above_another_return_one_by_one()
    {
        Show(_a, _b, _c);
        _d.ShowPopupAndHideAllAboveZPopup(typeof(PopupA));
        Settle();
        Assert.Equal("D (C) (B) A", Stack);
        Back();
        Assert.Equal("C (B) A", Stack);
        Back();
        Assert.Equal("B A", Stack);
    }

    [Fact]
    public void Removing_from_the_stack_leaves_the_bottom()
    {
        Show(_a, _b, _c);
        _d.ShowPopupRemoveStack(9);
        Settle();
        Assert.Equal("D A", Stack);
        Assert.False(_b.Object.Active);
    }

    [Fact]
    public void A_popup_that_made_room_comes_back_whatever_was_opened_over_it()
    {
        Show(_a, _b);
        _c.ShowPopupReplace(canBack: true);
        Settle();
        _d.ShowPopupRemoveStack(0);
        Settle();
        Back();
        Assert.Equal("B A", Stack);

        // Something comes by itself while the next one takes its place.
        _c.ShowPopupReplace(canBack: true);
        _d.ShowPopup();
        Settle();
        Back();
        Back();
        Assert.Equal("B A", Stack);
    }

    [Fact]
    public void A_popup_shown_again_while_it_leaves_stays()
    {
        Show(_a, _b);
        _b.OnClickBtnBack();
        World.Run(0.06);
        _b.ShowPopup();
        Settle();
        Assert.Equal("B A", Stack);
        Assert.Equal(1, _b.uiPanel.Alpha);
        Assert.True(Room.fadePool.ContainFadePopup(_b.uiPanel));
    }

    [Fact]
    public void A_clear_background_keeps_taps_from_what_lies_behind_it()
    {
        _ = Room.fadePool.Run(FadeUtil.ShowFade(_a.uiPanel, alpha: 0));
        Settle();
        Assert.Equal("dark", Canvas.Hit(default)?.Object.Name);
    }

    [Fact]
    public void A_lock_holds_whatever_else_opens_and_lets_go_only_its_own()
    {
        Show(_a);
        var claim = PopupStageManager.Lock();
        Show(_b);
        Assert.True(PopupStageManager.isWaiting);
        PopupStageManager.ChangeTo(PopupStageManager.Waiting);
        claim.Dispose();
        claim.Dispose();
        Assert.True(PopupStageManager.isWaiting);
        PopupStageManager.ChangeStageBack();
        Assert.True(PopupStageManager.isTop(typeof(PopupB)));
    }

    [Fact]
    public void Taps_reach_only_the_popup_in_front()
    {
        var taps = "";
        foreach (var popup in All) AddButton(popup, () => taps += popup.GetType().Name[^1]);
        Show(_a, _b);
        Tap(_a.Object.GetInChildren<Button>()!);
        Back();
        Tap(_a.Object.GetInChildren<Button>()!);
        Assert.Equal("BA", taps);
    }

    [Fact]
    public void A_scene_change_in_the_middle_answers_and_unlocks()
    {
        var answers = new List<PopupAnswer>();
        Show(_a);
        _b.WhenClosed(answers.Add).ShowPopup();
        World.Run(0.05);
        Scenes.Open("Next");
        PopupRoom.Open();
        World.Step();
        Assert.Equal([PopupAnswer.Closed], answers);
        Assert.False(PopupStageManager.isWaiting);
        Assert.Equal(0, PopupStack.PopupStackCount);
    }

    [Fact]
    public void Whatever_opens_and_closes_at_random_the_end_is_an_unlocked_empty_stage_and_one_answer_each()
    {
        for (var seed = 1; seed <= 40; seed++) PlayAtRandom(new Rng((ulong)seed));
        Errors.RemoveAll(line => line.Contains("It broke"));
    }

    private void PlayAtRandom(Rng chance)
    {
        var (asked, answered) = (0, 0);
        for (var i = 0; i < 60; i++)
        {
            var popup = All[chance.Range(0, All.Length)];
            var action = chance.Range(0, 9);
            if (action < LastShow && !popup.Object.Active && !PopupStack.Contains(popup) && !PopupStackNext.Contains(popup))
            {
                asked++;
                Ask(popup, () => answered++);
            }
            Act(popup, action, chance);
            World.Run(chance.Range(0, 20) / 60.0);
        }
        Settle();
        for (var i = 0; i < 20 && PopupStack.PopupStackCount > 0; i++) Back();

        Assert.Equal(0, PopupStack.PopupStackCount);
        Assert.Null(PopupStageManager.Current);
        Assert.All(All, popup => Assert.False(popup.Object.Active || Room.fadePool.ContainFadePopup(popup.uiPanel)));
        Assert.Equal(asked, answered);
    }

    private void Act(PopupBase popup, int action, Rng chance)
    {
        if (chance.Range(0, 8) == 0) Break(popup);
        switch (action)
        {
            case 0: popup.ShowPopupReplace(canBack: true); break;
            case 1: popup.ShowPopupReplace(canBack: false); break;
            case 2: popup.ShowPopupReplaceManyPopup(canBack: chance.Range(0, 2) == 0, chance.Range(0, 4)); break;
            case 3: popup.ShowPopupRemoveStack(chance.Range(0, 3)); break;
            case 4: popup.ShowPopupAndHideAllAboveZPopup(typeof(PopupA)); break;
            case 5: popup.ShowPopup(); break;
            case 6: PopupStack.ForceCloseAllPopupsAbove(typeof(PopupA)); break;
            default: popup.OnClickBtnBack(); break;
        }
    }

    private void Break(PopupBase popup)
    {
        if (popup == _a) _a.Breaks = 1;
        if (popup == _b) _b.Breaks = 1;
    }

    private void Ask(PopupBase popup, Action told)
    {
        if (popup == _a) _a.WhenClosed(_ => told());
        if (popup == _b) _b.WhenClosed(_ => told());
        if (popup == _c) _c.WhenClosed(_ => told());
        if (popup == _d) _d.WhenClosed(_ => told());
    }

    private static void AddButton(PopupBase popup, Action tapped)
    {
        var button = new Button { Size = new(200, 80) };
        button.Clicked.Add(tapped);
        popup.Object.AddChild("button").Add(button);
    }

    /// <summary>How much of what lies below a popup of this order comes through its dark.</summary>
    private IEnumerable<float> LightBelow(int? order, float seconds)
    {
        for (var end = Time.Now + seconds; Time.Now < end; World.Step())
            yield return Room.fadePool.Object.Children.Where(dark => dark.Active && dark.Need<Panel>().SortingOrder >= order - 1)
                .Aggregate(1f, (light, dark) => light * (1 - dark.Need<Panel>().Alpha));
    }

    private static void Show(params PopupBase[] popups)
    {
        foreach (var popup in popups)
        {
            popup.ShowPopup();
            Settle();
        }
    }

    private static void Back()
    {
        PopupStack.Peek()!.OnClickBtnBack();
        Settle();
    }

    private static void Settle() => World.Run(1);
}
