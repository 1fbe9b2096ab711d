/*
 * Checks that PageUses drops the longest unused texture pages first, and only until the rest fit.
 */
namespace Quorvel.Engine.Tests.Drawing;

public sealed class PageUsesTests : WorldTest
{
    [Fact]
    public void Without_room_the_oldest_go_until_there_is_room_but_none_that_is_still_shown()
    {
        var dropped = new List<string>();
        var uses = new PageUses(page => dropped.Add(page.Name));
        foreach (var name in (string[])["first", "second", "third", "fourth"])
        {
            // Each takes a bit more than a third of the room.
            var page = new TexturePage(name, 2048, 1400, "none");
            Sprites.Add(new SpriteInfo { Name = name, Page = page });
            Sprites.Find(name);
            uses.Add(page);
            World.Run(12);
            // Looking second up again keeps it fresh, so first and third are the oldest, and
            // dropping these two leaves room enough.
            Sprites.Find("second");
        }
        uses.BeginPicture();

        Assert.Equal(["first", "third"], dropped);
    }
}
