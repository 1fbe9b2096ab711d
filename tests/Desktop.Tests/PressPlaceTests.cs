using System.Numerics;

namespace Quorvel.Desktop.Tests;

/// <summary>A window of 720 by 1280 in which the mouse was pressed at (360, 900), and nobody has looked since before that.</summary>
public class PressPlaceTests
{
    private static readonly Vector2 Window = new(720, 1280), Pressed = new(360, 900);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, -300)]
    public void While_the_button_is_down_the_way_since_the_press_is_known(float x, float y)
    {
        var way = new Vector2(x, y);
        Near(Pressed, PressPlace.Find(Pressed + way, way, way / Window, Window));
    }

    [Fact]
    public void A_hand_that_trembles_after_its_click_has_still_clicked()
    {
        var (mouse, way) = (Pressed + new Vector2(2, 1), new Vector2(2, 1));
        Near(Pressed, PressPlace.Find(mouse, way, mouse / Window, Window));
    }

    [Fact]
    public void A_mouse_that_has_clicked_somewhere_on_a_long_way_presses_nothing()
    {
        var mouse = new Vector2(100, 300);
        Assert.Null(PressPlace.Find(mouse, new Vector2(-260, -600), mouse / Window, Window));
    }

    private static void Near(Vector2 expected, Vector2? found) => Assert.True(found is { } place && Vector2.Distance(expected, place) < 0.01f, $"{found}");
}
