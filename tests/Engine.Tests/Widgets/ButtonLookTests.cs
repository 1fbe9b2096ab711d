/*
 * Checks which of its pictures a button shows: the ready one while it can be used, the disabled
 * one while it cannot, unless its own sprite already looks like the disabled one.
 */
namespace Quorvel.Engine.Tests;

public class ButtonLookTests : InterfaceTest
{
    [Theory]
    [InlineData("old_blue", true, "green")]  // code still calls it by its old picture
    [InlineData("old_grey", true, "old_grey")]  // another name of the disabled one: it waits
    [InlineData("old_blue", false, "grey")]
    public void A_button_shows_its_ready_picture_unless_it_waits(string sprite, bool isUsable, string look)
    {
        var page = new TexturePage("buttons", 64, 64, "");
        // old_grey and grey begin at the same place of the page, which makes them two names of one
        // picture.
        foreach (var (name, place) in new[] { ("old_blue", 0f), ("green", 0.25f), ("grey", 0.5f), ("old_grey", 0.5f) })
            Sprites.Add(new SpriteInfo { Name = name, Page = page, UvStart = new(place, 0) });
        var button = Put<Button>(0, 0, 100, 50, set: b => (b.Sprite, b.ReadySprite, b.DisabledSprite, b.Usable) = (sprite, "green", "grey", isUsable));
        Assert.Equal(look, button.Look.Name);
    }
}
