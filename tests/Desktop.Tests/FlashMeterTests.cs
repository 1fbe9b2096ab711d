namespace Quorvel.Desktop.Tests;

public class FlashMeterTests
{
    private const int Width = 108, Height = 192;

    private static readonly byte[] Dark = [8, 8, 24, 255], White = [255, 255, 255, 255], Red = [220, 0, 0, 255], Dusk = [40, 40, 60, 255],
        Grey = [130, 130, 130, 255];

    [Theory]
    [InlineData("white", 3, 0.4f, false)]
    [InlineData("white", 4, 0.4f, true)]
    [InlineData("white", 8, 0.03f, false)] // A light smaller than a quarter of a field may do as it likes.
    [InlineData("white", 8, 0.1f, true)]
    [InlineData("red", 3, 0.4f, false)]
    [InlineData("red", 4, 0.4f, true)]
    [InlineData("dusk", 8, 1, false)] // Hardly brighter than the dark.
    public void Three_flashes_a_second_of_a_quarter_of_a_field_are_the_most(string colour, int flashes, float shareOfScreen, bool harms)
    {
        var meter = new FlashMeter(Width, Height);
        var lit = colour switch { "white" => White, "red" => Red, _ => Dusk };
        // In the midst of the screen, as wide as it.
        var high = (int)(Height * shareOfScreen);
        for (var picture = 0; picture < 120; picture++) meter.Add(Screen(picture * flashes * 2 / 60 % 2 == 0 ? Dark : lit, (Height - high) / 2, high));
        Assert.Equal(harms, meter.Harms);
    }

    [Fact]
    public void A_bar_that_wanders_over_the_screen_flashes_nowhere()
    {
        var meter = new FlashMeter(Width, Height);
        for (var picture = 0; picture < 120; picture++) meter.Add(Screen(White, picture, 16));
        Assert.False(meter.Harms);
    }

    /// <summary>Rows of light that fly up the screen, as a ship's volleys do, or swap with the dark between them where they are.</summary>
    [Theory]
    [InlineData(24, 12, 4, 1, false)]
    [InlineData(24, 8, 3, 1, false)]
    [InlineData(24, 12, 12, 6, true)]
    [InlineData(8, 4, 4, 6, true)] // However fine.
    [InlineData(24, 12, 12, 30, false)] // Twice a second is bearable.
    public void Rows_flash_where_they_swap_with_the_dark_and_not_where_they_wander(int apart, int high, int step, int pictures, bool flash)
    {
        var meter = new FlashMeter(Width, Height);
        for (var picture = 0; picture < 120; picture++) meter.Add(Rows(apart, high, picture / pictures * step, White, Dark));
        Assert.Equal(flash, meter.Changes > FlashMeter.MostChanges);
    }

    [Theory]
    [InlineData(0.35f, 3, false)]
    [InlineData(0.5f, 3, true)]
    [InlineData(1, 1, false)] // Slowly they may.
    public void Rows_that_wander_may_not_fill_the_screen(float shareOfScreen, int step, bool harms)
    {
        var meter = new FlashMeter(Width, Height);
        for (var picture = 0; picture < 180; picture++) meter.Add(Rows(24, 8, picture * step, White, Dark, shareOfScreen));
        Assert.Equal(harms, meter.Harms);
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(5, 0, true)]
    [InlineData(0, 5, true)]
    public void Rows_that_wander_hide_no_flash_behind_them_nor_of_their_own(int flashesBehind, int flashesOfRows, bool flash)
    {
        var meter = new FlashMeter(Width, Height);
        for (var picture = 0; picture < 120; picture++)
            meter.Add(Rows(24, 8, picture * 3, IsLate(picture, flashesOfRows) ? Dark : White, IsLate(picture, flashesBehind) ? Grey : Dark));
        Assert.Equal(flash, meter.Changes > FlashMeter.MostChanges);

        static bool IsLate(int picture, int flashes) => picture * flashes * 2 / 60 % 2 == 1;
    }

    private static byte[] Rows(int apart, int high, int moved, byte[] lit, byte[] behind, float shareOfScreen = 1)
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < Width * Height; i++)
            ((i / Width + moved) % apart < high && i % Width < Width * shareOfScreen ? lit : behind).CopyTo(pixels, 4 * i);
        return pixels;
    }

    private static byte[] Screen(byte[] colour, int top, int high)
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < Width * Height; i++) (i / Width >= top && i / Width < top + high ? colour : Dark).CopyTo(pixels, 4 * i);
        return pixels;
    }
}
