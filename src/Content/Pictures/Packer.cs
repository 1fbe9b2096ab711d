using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>Finds places for rectangles on pages, each as high up as it fits under what is there already.</summary>
public static class Packer
{
    public readonly record struct Place(int Page, int X, int Y);

    /// <summary>Places in the order of <paramref name="sizes"/>, and the used size of every page.</summary>
    public static (Place[] Places, SKSizeI[] Pages) Pack(IReadOnlyList<SKSizeI> sizes, int maxSide)
    {
        var side = Math.Sqrt(sizes.Sum(size => (long)size.Width * size.Height));
        return Widths.Select(share => Math.Clamp((int)(side * share) + 3 & ~3, sizes.Max(size => size.Width), maxSide)).Distinct()
            .Select(width => Pack(sizes, width, maxSide)).MinBy(packed => packed.Pages.Sum(page => (long)page.Width * page.Height));
    }

    // From tall to wide: few large pictures leave much empty in one shape and nothing in another.
    private static readonly double[] Widths = [0.5, 0.7, 0.85, 1, 1.02, 1.05, 1.2, 1.4, 1.7, 2];

    private static (Place[] Places, SKSizeI[] Pages) Pack(IReadOnlyList<SKSizeI> sizes, int width, int maxSide)
    {
        var places = new Place[sizes.Count];
        var pages = new List<int[]>();
        foreach (var index in Enumerable.Range(0, sizes.Count)
            .OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ThenBy(i => i))
            places[index] = FindPlace(sizes[index], width, maxSide, pages);
        return (places, [.. pages.Select(skyline => new SKSizeI(width, skyline.Max()))]);
    }

    private static Place FindPlace(SKSizeI size, int width, int maxSide, List<int[]> pages)
    {
        for (var page = 0; ; page++)
        {
            if (page == pages.Count) pages.Add(new int[width]);
            var skyline = pages[page];
            var (bestX, bestY) = (0, int.MaxValue);
            for (var x = 0; x + size.Width <= width; x++)
            {
                var y = 0;
                for (var i = x; i < x + size.Width && y < bestY; i++) y = Math.Max(y, skyline[i]);
                if (y < bestY) (bestX, bestY) = (x, y);
            }

            if (bestY + size.Height > maxSide && skyline.Max() > 0) continue;
            Array.Fill(skyline, bestY + size.Height, bestX, size.Width);
            return new Place(page, bestX, bestY);
        }
    }
}
