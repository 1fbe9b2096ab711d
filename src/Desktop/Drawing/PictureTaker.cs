using System.Diagnostics;
using System.Globalization;
using Quorvel.Game.Combat;
using Quorvel.Game.Kit;
using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Runs the game by hand and saves what it shows, alone or several moments side by side.</summary>
public sealed class PictureTaker(WindowOptions options, DrawList list, Painter painter)
{
    private readonly List<(long Frame, Vector2 Place)> _taps = [.. options.Taps.Select(tap => ((long)(tap.Second * 60), tap.Place))];

    public void Run()
    {
        var moments = options.Strip.Length > 0 ? options.Moments : 1;
        var (width, height) = (options.Width, options.Height);
        var target = Raylib.LoadRenderTexture(width, height);
        var columns = Math.Min(moments, options.Columns);
        var film = Raylib.GenImageColor(width * columns, height * ((moments + columns - 1) / columns), Color.Black);
        for (var moment = 0; moment < moments; moment++)
        {
            StepTo(options.From + (options.Seconds - options.From) * (moment + 1) / moments);
            var picture = Take(target);
            var whole = new Rectangle(0, 0, width, height);
            Raylib.ImageDraw(ref film, picture, whole, whole with { X = moment % columns * width, Y = moment / columns * height }, Color.White);
            Raylib.UnloadImage(picture);
        }
        var file = options.Strip.Length > 0 ? options.Strip : options.Shot;
        PictureFile.Write(film, file);
        var listing = MeasureList();
        Console.WriteLine($"{file}: {DrawList.ThingCount} things, {list.QuadCount} quads, {painter.DrawCalls} draw calls, "
            + $"the view painted {Overpaint.Of(list):0.0} times, listed in {listing:0.00} ms");
        Raylib.UnloadImage(film);
        Raylib.UnloadRenderTexture(target);
    }

    /// <summary>Saves a strip of the moments before each hit on the ship, which shows whether it could be seen coming.</summary>
    public void FilmHits()
    {
        const double secondsBetween = 0.25;
        var (width, height) = (options.Width, options.Height);
        var (target, film, hits) = (Raylib.LoadRenderTexture(width, height), new Queue<Image>(), 0);
        LevelExhibit.IsHit = true;
        StepTo(options.From);
        for (var now = options.From; now < options.Seconds; now += secondsBetween)
        {
            Scenes.Find<Pilot>()?.IsHuman = options.IsHuman;
            var before = BattleState.HitsTaken;
            StepTo(now + secondsBetween);
            film.Enqueue(Take(target));
            if (film.Count > options.Moments) Raylib.UnloadImage(film.Dequeue());
            if (BattleState.HitsTaken <= before) continue;
            var strip = Raylib.GenImageColor(width * film.Count, height, Color.Black);
            foreach (var (place, picture) in film.Index())
                Raylib.ImageDraw(ref strip, picture, new Rectangle(0, 0, width, height), new Rectangle(place * width, 0, width, height), Color.White);
            var file = Path.Combine(options.Hits, string.Create(CultureInfo.InvariantCulture, $"{++hits:00}-{now:0}s-{BattleState.LastHitBy ?? "area"}.png"));
            PictureFile.Write(strip, file);
            Raylib.UnloadImage(strip);
        }
        foreach (var picture in film) Raylib.UnloadImage(picture);
        Raylib.UnloadRenderTexture(target);
        Console.WriteLine($"{hits} hits, see {options.Hits}");
    }

    /// <summary>This moment, without a step.</summary>
    public void Save(string file)
    {
        var target = Raylib.LoadRenderTexture(options.Width, options.Height);
        var picture = Take(target);
        Raylib.UnloadRenderTexture(target);
        // Also on a full disk, where the game goes on.
        try { PictureFile.Write(picture, file); }
        finally { Raylib.UnloadImage(picture); }
    }

    /// <summary>What one picture costs the processor, without the card's work.</summary>
    private double MeasureList()
    {
        const int times = 100;
        for (var i = 0; i < times; i++) list.Build();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < times; i++) list.Build();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / times;
    }

    private Image Take(RenderTexture2D target)
    {
        list.Build();
        Raylib.BeginTextureMode(target);
        painter.Draw(list, target.Texture.Width, target.Texture.Height);
        Raylib.EndTextureMode();
        var picture = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.ImageFlipVertical(ref picture);
        Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8);
        return picture;
    }

    private void StepTo(double seconds)
    {
        const int heldFrames = 6;
        // The first step only opens the scene. A game that has ended keeps its last picture.
        for (var end = (long)Math.Round(seconds * 60) + 2; Time.Frame < end && !World.IsQuitting;)
        {
            foreach (var (frame, place) in _taps)
                if (Time.Frame >= frame && Time.Frame <= frame + heldFrames) Input.FeedTouch(0, Time.Frame < frame + heldFrames, place);
            World.Step();
        }
    }
}
