namespace Quorvel.Content.Sounds;

/// <summary>Two channels that fill with notes, and what they send to the room and the echo.</summary>
public sealed class Mix(int length, bool loops)
{
    private readonly float[] _left = new float[length];
    private readonly float[] _right = new float[length];
    private readonly float[] _toRoom = new float[length];
    private readonly float[] _toEcho = new float[length];

    /// <summary>Adds one note. What rings past a loop's end is heard at its begin.</summary>
    public void Add(ScoreNote note, int at, float hold)
    {
        var (left, right) = note.Instrument.Play(note.Key, hold);
        for (var i = 0; i < left.Length; i++, at++)
        {
            if (at >= length)
            {
                if (!loops) return;
                at = 0;
            }
            _left[at] += left[i] * note.Strength;
            _right[at] += right[i] * note.Strength;
        }
    }

    public void AddTrack(Mix track, Instrument instrument, float[] pump)
    {
        // Equal power: a voice at the side is as loud as one in the middle.
        var angle = (instrument.Pan + 1) * MathF.PI / 4;
        var (toLeft, toRight) = (MathF.Cos(angle) * 1.414f * instrument.Gain, MathF.Sin(angle) * 1.414f * instrument.Gain);
        for (var i = 0; i < length; i++)
        {
            var free = 1 - instrument.Duck * pump[i];
            var (left, right) = (track._left[i] * toLeft * free, track._right[i] * toRight * free);
            _left[i] += left;
            _right[i] += right;
            _toRoom[i] += (left + right) / 2 * instrument.Room;
            _toEcho[i] += (left + right) / 2 * instrument.Echo;
        }
    }

    /// <summary>Adds room and echo. The pre-roll plays a loop's last seconds first, so that they ring on at its begin.</summary>
    public (float[] Left, float[] Right) Finish(Room room, Echo echo, int preroll)
    {
        var (left, right) = (new float[length], new float[length]);
        Filter floorLeft = default, floorRight = default;
        floorLeft.Set(28, 0.7f);
        floorRight.Set(28, 0.7f);
        for (var i = -preroll; i < length; i++)
        {
            var at = (i + length) % length;
            var (echoLeft, echoRight) = echo.Next(_toEcho[at], 0);
            var (roomLeft, roomRight) = room.Next(_toRoom[at] + echoLeft * 0.2f, _toRoom[at] + echoRight * 0.2f);
            var (x, y) = (floorLeft.High(_left[at] + echoLeft + roomLeft), floorRight.High(_right[at] + echoRight + roomRight));
            if (i < 0) continue;
            left[i] = x;
            right[i] = y;
        }
        return (left, right);
    }
}
