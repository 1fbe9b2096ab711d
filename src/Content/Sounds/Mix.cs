namespace Quorvel.Content.Sounds;

/// <summary>Two channels that fill with notes, and what they send to the room and the echo.</summary>
public sealed class Mix(int length, bool loops)
{
    private readonly float[] _left = new float[length];
    private readonly float[] _right = new float[length];
    private readonly float[] _toRoom = new float[length];
    private readonly float[] _toEcho = new float[length];

    // One instrument at a time, before it is placed in the whole.
    private readonly float[] _trackLeft = new float[length];
    private readonly float[] _trackRight = new float[length];

    /// <summary>Adds all that an instrument plays; the pump is where the beat pushes others back.</summary>
    public void Add(Instrument instrument, IEnumerable<(ScoreNote Note, int At, float Hold)> notes, float[] pump)
    {
        Array.Clear(_trackLeft);
        Array.Clear(_trackRight);
        foreach (var (note, at, hold) in notes)
        {
            var (left, right) = instrument.Play(note.Key, hold);
            Place(left, _trackLeft, at, note.Strength);
            Place(right, _trackRight, at, note.Strength);
        }

        // Equal power: a voice at the side is as loud as one in the middle.
        var angle = (instrument.Pan + 1) * MathF.PI / 4;
        var (toLeft, toRight) = (MathF.Cos(angle) * 1.414f * instrument.Gain, MathF.Sin(angle) * 1.414f * instrument.Gain);
        for (var i = 0; i < length; i++)
        {
            if (_trackLeft[i] == 0 && _trackRight[i] == 0) continue;
            var free = 1 - instrument.Duck * pump[i];
            var (left, right) = (_trackLeft[i] * toLeft * free, _trackRight[i] * toRight * free);
            _left[i] += left;
            _right[i] += right;
            _toRoom[i] += (left + right) / 2 * instrument.Room;
            _toEcho[i] += (left + right) / 2 * instrument.Echo;
        }
    }

    // What rings past a loop's end is heard at its begin.
    private void Place(float[] sound, float[] track, int at, float strength)
    {
        for (var from = 0; from < sound.Length; at = 0)
        {
            var part = sound.AsSpan(from, Math.Min(sound.Length - from, length - at));
            var target = track.AsSpan(at, part.Length);
            for (var i = 0; i < part.Length; i++) target[i] += part[i] * strength;
            from += part.Length;
            if (!loops) return;
        }
    }

    /// <summary>
    /// Adds room and echo, and lifts the highs by a factor. The pre-roll plays a loop's last seconds first, so that they ring on at its begin.
    /// </summary>
    public (float[] Left, float[] Right) Finish(Room room, Echo echo, float air, int preroll)
    {
        Filter floorLeft = default, floorRight = default;
        floorLeft.Set(28, 0.7f);
        floorRight.Set(28, 0.7f);
        Filter airLeft = default, airRight = default;
        airLeft.Set(3000, 0.6f);
        airRight.Set(3000, 0.6f);
        for (var i = -preroll; i < length; i++)
        {
            var at = (i % length + length) % length;
            var (echoLeft, echoRight) = echo.Next(_toEcho[at], 0);
            var (roomLeft, roomRight) = room.Next(_toRoom[at] + echoLeft * 0.2f, _toRoom[at] + echoRight * 0.2f);
            var (x, y) = (floorLeft.High(_left[at] + echoLeft + roomLeft), floorRight.High(_right[at] + echoRight + roomRight));
            x += airLeft.High(x) * (air - 1);
            y += airRight.High(y) * (air - 1);
            if (i < 0) continue;
            _left[i] = x;
            _right[i] = y;
        }
        return (_left, _right);
    }
}
