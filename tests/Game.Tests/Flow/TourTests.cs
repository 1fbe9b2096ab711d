/*
 * Lets the automatic player loose on a small popup built from markup and compares its findings
 * with what was planted. Walk writes the markup into a template, opens the gallery, runs a Tour
 * with its own hand and watch, and returns the findings. Buttons in the markup call methods of
 * PlantedPopup, which either cause a fault or leave a "pressed" mark in Prefs, by which a test can
 * tell where the tour has been. The seed fixes the choices of a walk.
 */
namespace Quorvel.Game.Tests.Flow;

/// <summary>The tour is let loose on a popup with one planted fault.</summary>
public class TourTests : GameTest
{
    /// <summary>
    /// Each row holds the planted markup and the beginning of the fault that it must bring; the
    /// rest of the message is free. The fault must also carry the taps that led to it. Some rows
    /// are near misses: the picture that blinks by itself must not pass for an answer to the press.
    /// A label in the middle of x = 340 has 20 units left on a panel 720 wide, and a back button
    /// with Left 400 has its middle at 440.
    /// </summary>
    [Theory]
    [InlineData("""<Button name="b" Size="99,99"/>""", "Nothing happened after PlantedPopup: PlantedPopup/b")]
    [InlineData("""<Button Size="99,99"/><Picture Size="9,9"><TweenAlpha From="0.3" To="1" Style="PingPong"/></Picture>""", "Nothing happened")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.Fail"/>""", "An error was logged")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.Lock"/>""", "The stage stays locked")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.Shut"/>""", "There is no way on or back from PlantedPopup")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.Overdraw"/>""", "The purse is below zero: gold")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.Overcharge"><Table Columns="0"><Picture Sprite="icon_gold" Size="9,9"/>"""
        + """<Label Text="1,200"/></Table></Button>""", "A price of 1200 icon_gold took 1300")]
    [InlineData("""<Picture Sprite="nobody_drew_this" Size="99,99"/>""", "A picture is missing: nobody_drew_this")]
    [InlineData("""<Label Term="nobody_wrote_this"/>""", "A term is missing: nobody_wrote_this")]
    [InlineData("""<Label Term="msg_unlock_by_level"/>""", "A placeholder is left")]
    [InlineData("""<Label Text="5 {gem|gems"/>""", "A placeholder is left")]
    [InlineData("""<Label Text="109118/111326"/>""", "A long number has no separators")]
    [InlineData("""<Label Text="Far more words than there is room for" Size="60,20"/>""", "A label is cut:")]
    [InlineData("""<Label Text="At the very edge" at="340,0"/>""", "A label is cut by an edge")]
    [InlineData("""<Picture Sprite="panel" Size="120,120"><Label Text="Wider than its panel"/></Picture>""", "A label runs out of its panel")]
    [InlineData("""<Picture Sprite="panel" Size="240,120"><Table Columns="0"><Label Text="A word"/><Label Text="and its price"/></Table></Picture>""",
        "A label runs out of its panel")]
    [InlineData("""<Use template="GoldButton"><Label name="text" Term="claim"/></Use>""", "Claims, but is gold and not green")]
    [InlineData("""<Use template="BlueButton"><Label name="text" Text="¤1.99"/></Use>""", "Costs something, but is blue and not gold")]
    [InlineData("""<Use template="GoldButton"><Picture Sprite="sign_video" Size="40,40"/></Use>""", "Shows a video, but is gold and not green")]
    [InlineData("""<Use template="GreenButton" name="b" Dull="true"><Use template="RedDot" name="n" active="true"/></Use>""",
        "A red dot hangs on a grey button")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.Refuse"><Use template="RedDot" name="n" active="true"/></Button>""",
        "A red dot brings only \"Not now\"")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.SendAway"><Use template="RedDot" name="n" active="true"/></Button>""",
        "A red dot brings only \"Come back tomorrow!\"")]
    [InlineData("""<Button Size="99,99" Clicked="@root.PlantedPopup.TellGate"><Use template="RedDot" name="n" active="true"/></Button>""",
        "A red dot brings only \"Unlocks at level 57\"")]
    [InlineData("""<Use template="BackButton" Left="400"/>""", "The way back is at 440,144 and not at 64,144")]
    [InlineData("""<Use template="BlueButton" Bottom="10"><Label name="text" Term="back"/></Use>""", "The way back is a word and no arrow")]
    public void It_finds(string planted, string fault) =>
        Assert.Contains(Walk(planted).Faults, found => found.What.StartsWith(fault, StringComparison.Ordinal) && found.Taps.Length > 0);

    [Fact]
    public void It_presses_what_lies_under_tabs_and_down_a_list_and_finds_no_fault_in_it()
    {
        // Eight rows of 110 are 880 high and the list shows 250, so about two are in view and the
        // rest are reached only by scrolling.
        var rows = string.Concat(Enumerable.Range(1, 8).Select(row => $"""<Button name="row" Size="200,100" Clicked="@root.PlantedPopup.Note({row})"/>"""));
        // Numbers 9 to 11 lie under the second tab. Button "one" closes the popup, so the tour has
        // to come in again and change the tab again before it can reach what is left there.
        var findings = Walk($"""
            <Toggle name="first" Group="tabs" On="true" Shows="@list" Size="99,99" at="-99,400"/>
            <Toggle name="second" Group="tabs" Shows="@page" Size="99,99" at="99,400"/>
            <ScrollView name="list" Size="300,250"><Grid Cell="200,110" PerLine="1">{rows}</Grid></ScrollView>
            <Object name="page">
              <Button name="one" Size="99,99" Clicked="@root.PlantedPopup.Note(9); @root.PlantedPopup.OnClickBtnBack"/>
              <Button name="other" Size="99,99" at="0,200" Clicked="@root.PlantedPopup.Note(10); @root.PlantedPopup.Quit"/>
              <TextInput Size="99,99" at="0,-200" Submitted="@root.PlantedPopup.Note(11)"/>
            </Object>
            """);

        Assert.Empty(findings.Faults);
        // Filtering the range by the marks names the missing numbers when this fails.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11], Enumerable.Range(1, 11).Where(number => Prefs.Has($"pressed{number}")));
        // Number 10 was pressed and asked the game to quit, yet the walk must not leave it
        // quitting.
        Assert.False(World.IsQuitting);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(6)]
    public void It_comes_back_to_the_tab_that_was_open_at_first(int seed)
    {
        // Both buttons close the popup, so pressing both takes two visits. When the second tab is
        // open their page is hidden, and a tour that did not return to the first tab would miss
        // them.
        Walk("""
            <Toggle name="first" Group="tabs" On="true" Shows="@page" Size="99,99" at="-99,400"/>
            <Toggle name="second" Group="tabs" Shows="@other" Size="99,99" at="99,400"/>
            <Object name="page">
              <Button name="one" Size="99,99" Clicked="@root.PlantedPopup.Note(1); @root.PlantedPopup.OnClickBtnBack"/>
              <Button name="two" Size="99,99" at="0,200" Clicked="@root.PlantedPopup.Note(2); @root.PlantedPopup.OnClickBtnBack"/>
            </Object>
            <Object name="other"/>
            """, seed: seed);
        Assert.Equal((true, true), (Prefs.Has("pressed1"), Prefs.Has("pressed2")));
    }

    [Fact]
    public void On_pages_that_it_is_not_about_it_uses_only_the_keys_until_it_has_to_choose()
    {
        // The mark comes before Open, so it tells of the press whatever opening the way does.
        const string Choice = """<Button Size="99,99" Clicked="@root.PlantedPopup.Note(1); @root.PlantedPopup.Open"/>""";
        Walk(Choice, isElsewhere: page => page == typeof(PlantedPopup));
        // The back key works here, so the tour leaves without touching the button.
        Assert.False(Prefs.Has("pressed1"));
        // IsShut starts as true and swallows the back key. The button is then the one way on, and
        // its Open makes leaving possible again.
        Walk(Choice, isElsewhere: page => page == typeof(PlantedPopup), settings: "IsShut=\"true\"");
        Assert.True(Prefs.Has("pressed1"));
    }

    [Fact]
    public void A_window_that_locks_the_popups_below_it_is_a_screen_like_any_other()
    {
        var findings = Walk("""<Button Size="99,99" Clicked="@root.PlantedPopup.OpenWindow"/>""");
        Assert.Empty(findings.Faults);
        // An empty list of faults could also mean that the window was never met; the key noted on
        // ConsentForm rules that out.
        Assert.Contains("ConsentForm: back key", findings.Pressed);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1000, true)]
    public void Only_a_long_walk_leaves_out_what_another_player_has_pressed(int movesAlone, bool pressesAgain)
    {
        var folder = Directory.CreateTempSubdirectory();
        // The entry has the form "page: path of the button", and both ledgers share the folder
        // under different names. That is how this walk learns of a press that it did not make.
        new TourLedger(folder.FullName, "other").Note("PlantedPopup: PlantedPopup/one");
        // With 0 moves alone the other's entry counts from the start and "one" is left out. With
        // 1000 this small popup is finished long before that, so "one" is pressed too.
        var findings = Walk("""
            <Button name="one" Size="99,99" Clicked="@root.PlantedPopup.Note(1)"/>
            <Button name="two" Size="99,99" at="0,200" Clicked="@root.PlantedPopup.Note(2)"/>
            """, new TourLedger(folder.FullName, "own"), movesAlone);
        folder.Delete(recursive: true);
        Assert.Equal((pressesAgain, true, 0), (Prefs.Has("pressed1"), Prefs.Has("pressed2"), findings.Faults.Count));
    }

    private TourFindings Walk(string planted, TourLedger? ledger = null, int movesAlone = 0, int seed = 1, Func<Type, bool>? isElsewhere = null,
        string settings = "")
    {
        // The settings become attributes of PlantedPopup itself, the planted markup becomes its
        // neighbour in the panel. This has to be read before Entrance asks for the popup.
        Templates.Read(nameof(PlantedPopup), $"""<Panel Size="720,1280"><PlantedPopup {settings}/>{planted}</Panel>""");
        Scenes.Open("Gallery");
        PopupRoom.Open();
        var hand = new PlayerHand();
        using var watch = new TourWatch(hand);
        // The same entrance serves the whole walk, so a button that closes the popup does not end
        // it. Unless a test says otherwise, no page counts as elsewhere.
        new Tour(hand, watch, seed)
        {
            IsElsewhere = isElsewhere ?? (_ => false),
            Entrance = () => PopupRegistry.Current!.GetPopup<PlantedPopup>()!.ShowPopup(), Ledger = ledger, MovesAlone = movesAlone
        }.Walk();
        // Planted failures log errors on purpose. They are wiped here, after the watch has taken
        // its findings from the walk.
        Errors.Clear();
        return watch.Findings;
    }

    public sealed class PlantedPopup : BasePopup<PlantedPopup>
    {
        /// <summary>
        /// While this is true the popup ignores its way back; the markup can set it before the walk
        /// begins.
        /// </summary>
        public bool IsShut;

        public void Refuse() => Notifier.Tell("Not now", clickSuccess: false);

        /// <summary>
        /// Counts as a successful click and still only puts the player off, so the flag alone
        /// cannot tell the tour that the red dot was right.
        /// </summary>
        public void SendAway() => Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, clickSuccess: true);

        public void TellGate() => Gates.Pilots.AsksAloud();

        public void Fail() => throw new InvalidOperationException("Planted");

        public void Lock() => PopupStageManager.Lock();

        public void OpenWindow() => ServiceWindow.Show<ConsentForm>();

        public void Shut() => IsShut = true;

        public void Open() => IsShut = false;

        public void Overdraw() => CacheGame.SetTotalCoinRuvoQB(-5);

        /// <summary>
        /// The setter takes the new total and not a difference: 5000 coins become 3700, while the
        /// button names a price of 1200.
        /// </summary>
        public void Overcharge() => CacheGame.SetTotalCoinRuvoQB(CacheGame.GetTotalCoin() - 1300);

        public void Quit() => World.Quit();

        public void Note(int number) => Prefs.SetInt($"pressed{number}", 1);

        public override void OnClickBtnBack()
        {
            // Nothing happens and nothing is said when shut, which is what the tour has to notice.
            if (!IsShut) base.OnClickBtnBack();
        }
    }
}
