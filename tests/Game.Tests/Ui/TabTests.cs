/*
 * Checks tab switching on small screens that Screen builds from a template text: a TabSelector,
 * two pages and an object that both pages list in lsObjs. Tap goes through a button as a player
 * would, and OpenPage names the active page, failing if there is not exactly one.
 */
namespace Quorvel.Game.Tests.Ui;

public sealed class TabTests : InterfaceTest
{
    /// <summary>
    /// The second tab is open when the screen is switched off; with the reset the defaultTab "one"
    /// returns, without it "two" stays.
    /// </summary>
    [Theory]
    [InlineData(true, "one")]
    [InlineData(false, "two")]
    public void Tabs_switch_without_blinking_what_they_share_and_reopen_as_they_are_set(bool resets, string reopened)
    {
        var screen = Screen($"""NeedsConnection="false" isResetWhenDisable="{(resets ? "true" : "false")}" """);
        var blinks = 0;
        // Counts the selections of the object in both lists; zero means that the switch between
        // the pages left it alone.
        screen.Find("shared")!.Add<TabBehaviour>().actionSelectTab = () => blinks++;
        Tap(screen.Find("second")!.Need<Button>());
        Assert.Equal(("two", "second", 0), (OpenPage(screen), screen.GetAll<Button>().Single(tab => tab.Selected).Object.Name, blinks));
        screen.Active = false;
        screen.Active = true;
        Assert.Equal(reopened, OpenPage(screen));
    }

    [Fact]
    public void Nothing_switches_while_a_popup_moves_or_without_the_server()
    {
        var screen = Screen("");
        Tap(screen.Find("second")!.Need<Button>());
        Assert.Equal(("one", true), (OpenPage(screen), Notifier.Instance!.Showing));
        screen.Need<TabSelector>().NeedsConnection = false;
        // Here the lock alone can stop the tap, since the need for a connection was taken away
        // before.
        using (PopupStageManager.Lock()) Tap(screen.Find("second")!.Need<Button>());
        Assert.Equal("one", OpenPage(screen));
    }

    [Fact]
    public void A_lit_button_that_is_closed_in_its_hop_lands()
    {
        var tab = Templates.Read("Hop",
            """<Object><Object name="lit"/><Object name="dark" at="40,10"/><BtnTab btnEnable="@lit" btnDisable="@dark"/></Object>""").Copy(Room.Object);
        Assert.Equal((16, false), (tab.Child("lit")!.LocalPosition.Y, tab.Child("dark")!.Active));
        // Closing cuts the hop short at height 16: the lit picture goes to the place of the dark
        // one, (40, 10), which is shown again.
        tab.Active = false;
        Assert.Equal((new(40, 10), true), (tab.Child("lit")!.LocalPosition, tab.Child("dark")!.Active));
    }

    private static string OpenPage(SceneObject screen) => screen.Children.Single(child => child is { Active: true, Name: "one" or "two" }).Name;

    private SceneObject Screen(string settings) => Templates.Read("Tabs", $"""
        <Panel Size="720,1280">
          <TabSelector defaultTab="@one" {settings}/>
          <Object name="shared" active="false"/>
          <Use template="TabPage" name="one"><TabBehaviour lsObjs="@self @shared"/></Use>
          <Use template="TabPage" name="two"><TabBehaviour lsObjs="@self @shared"/></Use>
          <Use template="PageTab" name="first" Tab="@one" at="-150,0"/>
          <Use template="PageTab" name="second" Tab="@two" at="150,0"/>
        </Panel>
        """).Copy(Room.Object);
}
