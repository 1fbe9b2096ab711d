using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Hands a draw list to the graphics card: one upload and one call a batch.</summary>
public sealed unsafe class Painter : IDisposable
{
    // Indices are 16 bits wide, so a buffer holds so many quads.
    private const int QuadsPerBuffer = 16384;
    private const int VertexSize = 24;
    private const int Float = 0x1406;
    private const int Byte = 0x1401;

    /// <summary>How bright the sky is beside the view: the eye stays with the game.</summary>
    private const float LightAside = 0.7f;

    /// <summary>Of a window where nothing else is drawn.</summary>
    internal static readonly Color Night = new(3, 5, 16, 255);

    private static readonly Color Dusk = new(16, 28, 78, 255), Rim = new(64, 108, 214, 255);

    private readonly List<(uint Array, uint Buffer)> _buffers = [];
    private readonly PageShader _pictures = new(withGlyphs: false);
    private readonly PageShader _texts = new(withGlyphs: true);
    private readonly Textures _textures = new();
    private readonly uint _indices = MakeIndices();

    /// <summary>Calls to the card for the last picture.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>What the card holds of pictures; a driver without a card keeps them in the program's own memory.</summary>
    public long BytesOfPictures => _textures.Bytes;

    /// <summary>The largest 9:16 rectangle of a window, in the middle.</summary>
    public static Rectangle ViewIn(int width, int height)
    {
        var scale = MathF.Min(width / View.Width, height / View.Height);
        var (viewWidth, viewHeight) = (MathF.Round(View.Width * scale), MathF.Round(View.Height * scale));
        return new Rectangle(MathF.Floor((width - viewWidth) / 2), MathF.Floor((height - viewHeight) / 2), viewWidth, viewHeight);
    }

    public void Draw(DrawList list, int width, int height)
    {
        var view = ViewIn(width, height);
        Rlgl.DrawRenderBatchActive();
        Raylib.ClearBackground(Color.Black);
        if ((view.X > 1 || view.Y > 1) && !HasSkyAside(list, view)) DrawSides(view, width, height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        _textures.BeginPicture();
        Upload(list.Vertices);
        DrawCalls = 0;
        if (view.X > 1) DrawSkyAside(list, view);
        view.Position += View.Tremor * (view.Width / View.CanvasWidth);
        Rlgl.Viewport((int)view.X, (int)view.Y, (int)view.Width, (int)view.Height);
        foreach (ref readonly var batch in list.Batches)
            if (!batch.IsHidden) Draw(batch, view);
        Finish(width, height);
    }

    public void Dispose()
    {
        foreach (var (array, buffer) in _buffers)
        {
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(buffer);
        }
        Rlgl.UnloadVertexBuffer(_indices);
        _pictures.Dispose();
        _texts.Dispose();
        _textures.Dispose();
    }

    /// <summary>In a wide or a tall window the game stands in the middle: its sides glow a little instead of being two black holes.</summary>
    private static void DrawSides(Rectangle view, int width, int height)
    {
        var (left, right, top, bottom) = ((int)view.X, (int)(view.X + view.Width), (int)view.Y, (int)(view.Y + view.Height));
        // On a Mac the window library counts in points, of which each may be two pixels wide.
        var points = Rlgl.GetMatrixProjection();
        Rlgl.SetMatrixProjection(Raymath.MatrixOrtho(0, width, height, 0, 0, 1));
        Raylib.DrawRectangleGradientH(0, 0, left, height, Night, Dusk);
        Raylib.DrawRectangleGradientH(right, 0, width - right, height, Dusk, Night);
        Raylib.DrawRectangleGradientV(0, 0, width, top, Night, Dusk);
        Raylib.DrawRectangleGradientV(0, bottom, width, height - bottom, Dusk, Night);
        Raylib.DrawRectangleLinesEx(new Rectangle(left - 2, top - 2, right - left + 4, bottom - top + 4), 2, Rim);
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetMatrixProjection(points);
    }

    private static bool HasSkyAside(DrawList list, Rectangle view)
    {
        foreach (ref readonly var batch in list.Batches)
            if (batch.FillsWindow) return view.X > 1;
        return false;
    }

    /// <summary>The furthest sky goes on to both sides, each time mirrored, so that it shows no seam.</summary>
    private void DrawSkyAside(DrawList list, Rectangle view)
    {
        _pictures.Use();
        Rlgl.DisableScissorTest();
        foreach (ref readonly var batch in list.Batches)
        {
            if (!batch.FillsWindow) continue;
            for (var away = 1; view.X > (away - 1) * view.Width; away++)
                foreach (var side in (ReadOnlySpan<int>)[-away, away])
                {
                    Rlgl.Viewport((int)(view.X + side * view.Width), (int)view.Y, (int)view.Width, (int)view.Height);
                    _pictures.Look(flip: away % 2 == 0 ? 1 : -1, LightAside);
                    DrawQuads(batch);
                }
        }
        _pictures.Look(flip: 1, light: 1);
    }

    private void Draw(in DrawBatch batch, Rectangle view)
    {
        Clip(batch.Clip, view);
        var shader = batch.Glyphs == null ? _pictures : _texts;
        shader.Use();
        DrawQuads(batch);
    }

    private void DrawQuads(in DrawBatch batch)
    {
        Rlgl.ActiveTextureSlot(1);
        if (batch.Glyphs != null) Rlgl.EnableTexture(_textures.IdOf(batch.Glyphs));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(batch.Picture == null ? Rlgl.GetTextureIdDefault() : _textures.IdOf(batch.Picture));
        for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount;)
        {
            var (buffer, first) = (quad / QuadsPerBuffer, quad % QuadsPerBuffer);
            var count = Math.Min(batch.FirstQuad + batch.QuadCount - quad, QuadsPerBuffer - first);
            Rlgl.EnableVertexArray(_buffers[buffer].Array);
            Rlgl.DrawVertexArrayElements(first * 6, count * 6, null);
            quad += count;
            DrawCalls++;
        }
    }

    private static void Clip(Area? clip, Rectangle view)
    {
        Rlgl.EnableScissorTest();
        if (clip is not { } area)
        {
            Rlgl.Scissor((int)view.X, (int)view.Y, (int)view.Width, (int)view.Height);
            return;
        }
        var scale = view.Width / View.Width;
        var (min, max) = ((area.Min + new Vector2(View.Width, View.Height) / 2) * scale, (area.Max + new Vector2(View.Width, View.Height) / 2) * scale);
        var (left, bottom) = ((int)MathF.Round(min.X), (int)MathF.Round(min.Y));
        Rlgl.Scissor((int)view.X + left, (int)view.Y + bottom, Math.Max(0, (int)MathF.Round(max.X) - left), Math.Max(0, (int)MathF.Round(max.Y) - bottom));
    }

    private static void Finish(int width, int height)
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.Viewport(0, 0, width, height);
    }

    private void Upload(ReadOnlySpan<DrawVertex> vertices)
    {
        const int perBuffer = QuadsPerBuffer * 4;
        for (var start = 0; start < vertices.Length; start += perBuffer)
        {
            while (_buffers.Count <= start / perBuffer) _buffers.Add(MakeBuffer());
            var part = vertices.Slice(start, Math.Min(perBuffer, vertices.Length - start));
            fixed (DrawVertex* data = part) Rlgl.UpdateVertexBuffer(_buffers[start / perBuffer].Buffer, data, part.Length * VertexSize, 0);
        }
    }

    private (uint Array, uint Buffer) MakeBuffer()
    {
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        var buffer = Rlgl.LoadVertexBuffer(null, QuadsPerBuffer * 4 * VertexSize, true);
        Attribute(0, 2, Float, false, 0);
        Attribute(1, 2, Float, false, 8);
        Attribute(2, 4, Byte, true, 16);
        Attribute(3, 4, Byte, true, 20);
        Rlgl.EnableVertexBufferElement(_indices);
        Rlgl.DisableVertexArray();
        return (array, buffer);
    }

    private static void Attribute(uint index, int count, int type, bool isShare, int offset)
    {
        Rlgl.SetVertexAttribute(index, count, type, isShare, VertexSize, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    private static uint MakeIndices()
    {
        var indices = new ushort[QuadsPerBuffer * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        fixed (ushort* data = indices) return Rlgl.LoadVertexBufferElement(data, indices.Length * 2, false);
    }
}
