/*
 * Checks the shared message popup, the toasts and the server's closing message. Every test starts
 * with the question "Leave?" fully open, its buttons and its closing callback writing to one list,
 * so the list shows what ran and in which order. The same popup object serves one message after
 * another. The tests therefore tap during fades and rewrite it early to see that nothing of one
 * message reaches the next.
 */
namespace Quorvel.Game.Tests.Ui;

public class NoticeTests : InterfaceTest
{
    private readonly PopupNotice _notice;
    private readonly List<string> _told = [];

    public NoticeTests()
    {
        _notice = Room.GetPopup<PopupNotice>()!;
        _notice.ShowPopup2().SetContent("", "Leave?").SetBtnOK(() => _told.Add("ok"), autoClose: true)
            .SetBtnCancel(() => _told.Add("cancel"), autoClose: true);
        _notice.WhenClosed(answer => _told.Add(answer.ToString()));
        // Taps are ignored while the popup comes in, so the entrance has to finish before a test
        // begins.
        World.Run(0.5);
    }

    [Fact]
    public void Ok_runs_once_and_closes()
    {
        Tap(_notice.bOK.Get<Button>()!);
        Tap(_notice.bOK.Get<Button>()!);
        World.Run(1);
        // The button's action runs at the tap and the closing answer follows it. The second tap
        // meets a popup that is already closing and adds nothing.
        Assert.Equal(["ok", "Confirmed"], _told);
        Assert.False(_notice.Object.Active);
    }

    [Fact]
    public void A_tap_while_the_question_still_comes_in_does_not_answer_it_twice()
    {
        _notice.OnClickBtnBack();
        World.Run(1);
        _told.Clear();
        _notice.ShowPopup2().SetContent("", "Buy?").SetIconBtnOk("icon_gem").SetBtnOK(() => _told.Add("bought"), autoClose: true);
        World.Step();
        // Only one step has passed since the message opened, so this call must be dropped; the
        // later tap is the one that buys.
        _notice.OnOK();
        World.Run(1.5);
        Assert.True(_notice.icon!.Object.Active);
        Tap(_notice.bOK.Get<Button>()!);
        World.Run(1);
        Assert.Equal((1, false), (_told.Count, _notice.Object.Active));
    }

    [Fact]
    public void A_double_tap_does_not_answer_the_question_that_follows()
    {
        // The action puts a new question into the popup that stays open, with its OK button in the
        // same place. The second tap of a double tap would hit it, so OK is deaf for a moment
        // after each answer.
        _notice.SetBtnOK(() => _notice.SetContent("", "Sure?").SetBtnOK(() => _told.Add("sure"), autoClose: true), autoClose: false);
        Tap(_notice.bOK.Get<Button>()!);
        Tap(_notice.bOK.Get<Button>()!);
        Assert.Empty(_told);
        World.Run(1.1);
        Tap(_notice.bOK.Get<Button>()!);
        Assert.Equal(["sure"], _told);
    }

    [Fact]
    public void Closing_it_any_other_way_is_an_answer_too()
    {
        Tap(_notice.Object.GetInChildren<CloseButton>()!);
        World.Run(1);
        Assert.Equal(["Closed"], _told);
    }

    [Fact]
    public void Who_has_refused_pays_nothing_with_a_tap_on_ok_while_it_fades_out()
    {
        Tap(_notice.bCancel.Get<Button>()!);
        Tap(_notice.bOK.Get<Button>()!);
        World.Run(1);
        // Refusing settles the answer at once, so the tap on OK during the fade can no longer run
        // its action.
        Assert.Equal(["cancel", "Refused"], _told);
    }

    [Fact]
    public void A_notice_that_may_not_be_left_stays_after_its_action()
    {
        // This outranks the autoClose given in the constructor: the action still runs, but neither
        // it nor going back closes the popup, and no closing answer is told.
        _notice.SetCanBack(false);
        Tap(_notice.bOK.Get<Button>()!);
        _notice.OnClickBtnBack();
        World.Run(1);
        Assert.Equal(["ok"], _told);
        Assert.True(_notice.Object.Active);
    }

    [Fact]
    public void What_a_message_added_is_gone_at_the_next()
    {
        _notice.SetIconBtnOk("icon_gem").SetBg(true);
        Tap(_notice.bCancel.Get<Button>()!);
        World.Run(1);
        _notice.ShowPopup2().SetContent("", "Next");
        World.Run(1);
        Assert.Equal((true, false, false), (_notice.bOK.Active, _notice.icon!.Object.Active, _notice.bg!.Active));
    }

    [Fact]
    public void The_next_message_may_be_written_while_the_last_one_fades_out()
    {
        Tap(_notice.bOK.Get<Button>()!);
        // The old message is still fading here. Its closing answer must be told before the new
        // callback takes over, and the rest of its fade must not hide the new message.
        World.Run(0.05);
        _notice.ShowPopup2().SetContent("", "Next").WhenClosed(answer => _told.Add($"next {answer}"));
        World.Run(1);
        Assert.Equal((true, false), (_notice.bOK.Active, _notice.bCancel.Active));
        _notice.OnClickBtnBack();
        World.Run(1);
        Assert.Equal(["ok", "Confirmed", "next Closed"], _told);
    }

    [Fact]
    public void A_notice_that_could_not_be_left_and_was_closed_from_outside_locks_no_other_message()
    {
        _notice.SetCanBack(false);
        // This closes the notice without asking whether it may be left. The next message must
        // start with going back allowed again.
        PopupStack.ForceCloseAllPopupsAbove(typeof(PopupRoom));
        _notice.ShowPopup2().SetContent("", "Next");
        World.Run(1);
        _notice.OnClickBtnBack();
        World.Run(1);
        Assert.False(_notice.Object.Active);
    }

    [Theory]
    [InlineData(ItemTypeEnum.Gold)]
    [InlineData(ItemTypeEnum.Energy)]
    [InlineData(ItemTypeEnum.ExpPilot)]
    public void What_is_lacking_has_a_picture(ItemTypeEnum item)
    {
        _notice.SetContentIcon("", "Not enough", item);
        Assert.True(Sprites.Has(_notice.sContentIcon!.Sprite));
    }

    [Fact]
    public void Toasts_come_one_at_a_time()
    {
        var toast = Notifier.Instance!;
        Notifier.Tell("first", clickSuccess: true);
        Notifier.Tell("second", clickSuccess: false);
        Assert.Equal("first", toast.lNotification.Text);
        // "second" was dropped, not queued, because a toast was showing. The reset ends that state
        // and lets "third" in.
        toast.ResetShowing();
        Notifier.Tell("third", clickSuccess: false);
        World.Run(1);
        Assert.Equal(("third", true), (toast.lNotification.Text, toast.sBG.Object.Active));
        World.Run(2);
        Assert.False(toast.sBG.Object.Active);
    }

    [Fact]
    public void The_servers_last_word_takes_a_questions_place_and_leaves_no_other_way()
    {
        new SCResetGame { typeReset = 1, content = "Closed" }.OnData();
        World.Run(1);
        // The open question is overwritten in place: its text is replaced and its cancel button
        // goes, leaving OK alone.
        Assert.Equal(("Closed", true, false), (_notice.lContent.Text, _notice.bOK.Active, _notice.bCancel.Active));
    }
}
