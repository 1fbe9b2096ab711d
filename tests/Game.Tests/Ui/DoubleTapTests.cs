/*
 * Taps a switch twice in a row and compares how the whole interface looks before and after. If the
 * second tap counted, the two looks would be the same.
 */
using Quorvel.Game.Flow;

namespace Quorvel.Game.Tests.Ui;

public sealed class DoubleTapTests : InterfaceTest
{
    /// <summary>Its second half would take back what the first has done, and the player sees nothing happen.</summary>
    [Theory]
    [InlineData("PopupSetting", "vibrate")]
    [InlineData("PopupChatWorld", "faces")]
    [InlineData("HighlightPanel", "notToday")]
    [InlineData("MidAutumnLantern", "check")]
    public void A_double_tap_on_what_goes_on_and_off_changes_it_once(string screen, string name)
    {
        var shown = Templates.Spawn(screen, Room.Object);
        shown.Active = true;
        World.Run(1);
        var button = shown.GetAll<Button>().Single(button => button.Object.Name == name);
        var before = new Glance().Looks();
        for (var tap = 0; tap < 2; tap++) Tap(button);
        World.Run(1);
        var after = new Glance().Looks();
        // The counts are compared as well, because going through the earlier looks alone would
        // miss something that has newly appeared.
        Assert.False(before.Count == after.Count && before.All(look => after.GetValueOrDefault(look.Key) == look.Value));
    }
}
