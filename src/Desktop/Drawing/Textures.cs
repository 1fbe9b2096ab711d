using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>What the card holds of pictures and glyphs. A picture comes when it is first drawn, its file is read ahead on other threads.</summary>
public sealed unsafe class Textures : IDisposable
{
    private const int MinFilter = 0x2801;
    private const int MagFilter = 0x2800;
    private const int Linear = 0x2601;
    private const int LinearMipLinear = 0x2703;
    private const int WrapS = 0x2802;
    private const int WrapT = 0x2803;
    private const int ClampToEdge = 0x812F;

    /// <summary>More are made only for what is shown at once.</summary>
    private const int UsualSheets = 2;

    private readonly Dictionary<TexturePage, uint> _ids = [];
    private readonly Dictionary<TexturePage, PicturePixels> _coming = [];
    private readonly Dictionary<TexturePage, SharedSheet> _sheets = [];
    private readonly List<TexturePage> _new = [];
    private readonly PageUses _uses;
    private int _sheetCount;

    public Textures()
    {
        _uses = new PageUses(Drop);
        TexturePage.Wanted += ReadAhead;
        TexturePage.Missing += Place;
    }

    /// <summary>With what was read ahead.</summary>
    public long Bytes => _ids.Keys.Concat(_coming.Keys).Sum(page => page.Bytes);

    /// <summary>The pictures that the coming one shows and the card has not yet.</summary>
    public void BeginPicture()
    {
        // The last first: meanwhile other threads read on from the beginning.
        for (var i = _new.Count - 1; i >= 0; i--) Take(_new[i]);
        if (_new.Count > 0)
            foreach (var sheet in _sheets.Keys) Card.Finish(_ids[sheet], sheet);
        _new.Clear();
        _uses.BeginPicture();
    }

    public uint IdOf(TexturePage page)
    {
        if (!_ids.TryGetValue(page, out var id)) _ids[page] = id = LoadGlyphs(page);
        if (page.Distances != null && page.TakeChange(out var first, out var last))
            fixed (byte* data = &page.Distances[first * page.Width])
                Rlgl.UpdateTexture(id, 0, first, page.Width, last - first + 1, PixelFormat.UncompressedGrayscale, data);
        return id;
    }

    public void Dispose()
    {
        TexturePage.Wanted -= ReadAhead;
        TexturePage.Missing -= Place;
        _uses.DropAll();
        foreach (var id in _ids.Values) Rlgl.UnloadTexture(id);
    }

    private void ReadAhead(TexturePage picture)
    {
        if (picture.File == null || picture.Sheet != null || _coming.ContainsKey(picture)) return;
        _coming[picture] = SharedSheet.Takes(picture)
            ? new PicturePixels(picture, SharedSheet.Cell, SharedSheet.Levels)
            : new PicturePixels(picture, 1, 1 + BitOperations.Log2((uint)Math.Max(picture.Width, picture.Height)));
        _uses.Add(picture);
    }

    /// <summary>Decides where a picture will lie while the list is made that shows it.</summary>
    private void Place(TexturePage picture)
    {
        if (picture.File == null) return;
        ReadAhead(picture);
        _new.Add(picture);
        if (!SharedSheet.Takes(picture)) picture.PutOn(picture);
        else if (!TryShare(picture))
        {
            if (_sheets.Count >= UsualSheets) _uses.ClearSheets();
            if (!TryShare(picture)) AddSheet().TryPut(picture);
        }
    }

    private bool TryShare(TexturePage picture) => _sheets.Values.Any(sheet => sheet.TryPut(picture));

    private SharedSheet AddSheet()
    {
        // What the first has no room for is little.
        var sheet = new SharedSheet(_sheetCount++, _sheets.Count == 0 ? SharedSheet.Rows : SharedSheet.LeastRows);
        _sheets[sheet.Page] = sheet;
        _ids[sheet.Page] = Smooth(Card.MakeSheet(sheet.Page.Width, sheet.Page.Height, SharedSheet.Levels), LinearMipLinear);
        return sheet;
    }

    private void Take(TexturePage picture)
    {
        _coming.Remove(picture, out var pixels);
        if (_sheets.TryGetValue(picture.Sheet!, out var sheet)) Card.Put(_ids[sheet.Page], sheet.PlaceOf(picture), pixels!.Image);
        else _ids[picture] = Smooth(Card.Take(pixels!.Image), LinearMipLinear);
        pixels.Free();
    }

    private void Drop(TexturePage picture)
    {
        // The tour looks at many screens between two pictures: some never reach the card.
        _new.Remove(picture);
        if (_coming.Remove(picture, out var pixels)) pixels.Free();
        else if (_ids.Remove(picture, out var id)) Rlgl.UnloadTexture(id);
        else if (_sheets.TryGetValue(picture.Sheet!, out var sheet))
        {
            sheet.Remove(picture);
            if (!sheet.IsEmpty) return;
            _sheets.Remove(sheet.Page);
            _ids.Remove(sheet.Page, out id);
            Rlgl.UnloadTexture(id);
        }
    }

    private static uint LoadGlyphs(TexturePage page)
    {
        fixed (byte* data = page.Distances) return Smooth(Rlgl.LoadTexture(data, page.Width, page.Height, PixelFormat.UncompressedGrayscale, 1), Linear);
    }

    private static uint Smooth(uint id, int small)
    {
        Rlgl.TextureParameters(id, MinFilter, small);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, ClampToEdge);
        return id;
    }
}
