using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Finds who touches whom, tells both sides, and answers questions about space.</summary>
public static class Contacts
{
    public const uint AllLayers = uint.MaxValue;

    private static readonly List<Shape>[] ByLayer = NewLists();
    private static readonly Dictionary<ulong, Pair> Touching = new(256);
    private static readonly List<Pair> Found = new(256);
    private static readonly List<ulong> Parted = new(256);
    private static readonly List<Body> Bodies = [];
    private static readonly Comparison<Shape> ByHeight = (a, b) => a.Low.Y != b.Low.Y ? a.Low.Y.CompareTo(b.Low.Y) : a.Serial.CompareTo(b.Serial);
    private static readonly Comparison<Shape> ByAge = (a, b) => a.Serial.CompareTo(b.Serial);
    private static readonly Comparison<RayHit> ByDistance = (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : ByAge(a.Shape, b.Shape);
    private static readonly Comparison<Pair> BySerial = (a, b) => a.Key.CompareTo(b.Key);
    private static int _serial;

    /// <summary>The first thing on the way.</summary>
    public static RayHit? Ray(Vector2 from, Vector2 direction, float length, uint layers = AllLayers)
    {
        RayHit? best = null;
        var way = Vector2.Normalize(direction) * length;
        foreach (var shape in new LayerWalk(layers))
        {
            shape.Measure();
            if (!Geometry.Ray(shape, from, way, out var share, out var normal)) continue;
            if (best is { } b && (share * length > b.Distance || (share * length == b.Distance && shape.Serial > b.Shape.Serial))) continue;
            best = new RayHit(shape, from + way * share, normal, share * length);
        }
        return best;
    }

    /// <summary>Everything on the way, nearest first.</summary>
    public static void RayAll(Vector2 from, Vector2 direction, float length, List<RayHit> into, uint layers = AllLayers)
    {
        into.Clear();
        var way = Vector2.Normalize(direction) * length;
        foreach (var shape in new LayerWalk(layers))
        {
            shape.Measure();
            if (Geometry.Ray(shape, from, way, out var share, out var normal)) into.Add(new RayHit(shape, from + way * share, normal, share * length));
        }
        into.Sort(ByDistance);
    }

    /// <summary>Every shape that touches the circle, oldest first.</summary>
    public static void Circle(Vector2 middle, float radius, List<Shape> into, uint layers = AllLayers)
    {
        into.Clear();
        foreach (var shape in new LayerWalk(layers))
        {
            shape.Measure();
            if (shape.CornerCount > 0 && Vector2.DistanceSquared(Geometry.Closest(shape, middle), middle) <= radius * radius) into.Add(shape);
        }
        into.Sort(ByAge);
    }

    /// <summary>Every shape whose bounds touch the upright box, oldest first.</summary>
    public static void Box(Vector2 middle, Vector2 size, List<Shape> into, uint layers = AllLayers)
    {
        into.Clear();
        var (low, high) = (middle - size / 2, middle + size / 2);
        foreach (var shape in new LayerWalk(layers))
        {
            shape.Measure();
            if (shape.High.X >= low.X && shape.Low.X <= high.X && shape.High.Y >= low.Y && shape.Low.Y <= high.Y) into.Add(shape);
        }
        into.Sort(ByAge);
    }

    /// <summary>How many shapes a layer holds now.</summary>
    public static int CountOf(int layer) => ByLayer[layer].Count;

    internal static int NextSerial() => ++_serial;

    internal static void Enter(Shape shape)
    {
        shape.ListedLayer = shape.Object.Layer;
        // Away and back between two steps: it still stands in the list, and queries must not find it twice.
        if (shape.StandsIn == shape.ListedLayer) return;
        shape.StandsIn = shape.ListedLayer;
        ByLayer[shape.ListedLayer].Add(shape);
    }

    internal static void Leave(Shape shape) => shape.ListedLayer = -1;

    internal static void Enter(Body body) => Bodies.Add(body);

    internal static void Leave(Body body) => Bodies.Remove(body);

    internal static void Step()
    {
        // A game that stands still keeps its touches as they are.
        if (Time.Delta == 0) return;
        for (var i = 0; i < Bodies.Count; i++) Bodies[i].Move(Time.Delta);
        Measure();
        Found.Clear();
        for (var a = 0; a < 32; a++)
            for (var b = a; b < 32; b++)
                if (ByLayer[a].Count > 0 && ByLayer[b].Count > 0 && Layers.CanTouch(a, b)) Match(ByLayer[a], ByLayer[b]);
        Found.Sort(BySerial);
        Deliver();
        TellParted();
    }

    internal static void Reset()
    {
        foreach (var list in ByLayer) list.Clear();
        Touching.Clear();
        Bodies.Clear();
        Layers.Reset();
    }

    private static void Measure()
    {
        for (var layer = 0; layer < 32; layer++)
        {
            var shapes = ByLayer[layer];
            var kept = 0;
            for (var i = 0; i < shapes.Count; i++)
            {
                var shape = shapes[i];
                if (shape.ListedLayer == layer && shape.Object.Layer != layer) Enter(shape);
                if (shape.ListedLayer != layer || shape.MeasuredIn == Time.Frame)
                {
                    if (shape.StandsIn == layer && shape.ListedLayer != layer) shape.StandsIn = -1;
                    continue;
                }
                shape.MeasuredIn = Time.Frame;
                shape.Measure();
                shapes[kept++] = shape;
            }
            shapes.RemoveRange(kept, shapes.Count - kept);
            SortByHeight(shapes);
        }
    }

    // Things move little between steps, so the order is nearly right already.
    private static void SortByHeight(List<Shape> shapes)
    {
        for (var i = 1; i < shapes.Count; i++)
        {
            var shape = shapes[i];
            var j = i - 1;
            for (; j >= 0 && ByHeight(shapes[j], shape) > 0; j--) shapes[j + 1] = shapes[j];
            shapes[j + 1] = shape;
        }
    }

    private static void Match(List<Shape> first, List<Shape> second)
    {
        if (first == second)
        {
            for (var i = 0; i < first.Count; i++)
                for (var j = i + 1; j < first.Count && first[j].Low.Y <= first[i].High.Y; j++) Test(first[i], first[j]);
            return;
        }
        int a = 0, b = 0;
        while (a < first.Count && b < second.Count)
        {
            if (first[a].Low.Y <= second[b].Low.Y)
            {
                for (var j = b; j < second.Count && second[j].Low.Y <= first[a].High.Y; j++) Test(first[a], second[j]);
                a++;
            }
            else
            {
                for (var j = a; j < first.Count && first[j].Low.Y <= second[b].High.Y; j++) Test(first[j], second[b]);
                b++;
            }
        }
    }

    private static void Test(Shape a, Shape b)
    {
        if (a.High.X < b.Low.X || a.Low.X > b.High.X || a.Object == b.Object) return;
        if (Geometry.Overlap(a, b)) Found.Add(a.Serial < b.Serial ? new Pair(a, b) : new Pair(b, a));
    }

    private static void Deliver()
    {
        for (var i = 0; i < Found.Count; i++)
        {
            var pair = Found[i];
            // An earlier call of this step may have put one away.
            if (!pair.InPlay) continue;
            var isNew = !Touching.ContainsKey(pair.Key);
            pair.Seen = Time.Frame;
            Touching[pair.Key] = pair;
            Tell(pair.A, pair.B, isNew);
            Tell(pair.B, pair.A, isNew);
        }
    }

    private static void TellParted()
    {
        Parted.Clear();
        foreach (var (key, pair) in Touching)
            if (pair.Seen != Time.Frame || !pair.InPlay) Parted.Add(key);
        if (Parted.Count > 1) Parted.Sort();
        foreach (var key in Parted)
        {
            Touching.Remove(key, out var pair);
            TellExit(pair.A, pair.SerialA, pair.B);
            TellExit(pair.B, pair.SerialB, pair.A);
        }
    }

    private static void Tell(Shape own, Shape other, bool enter)
    {
        var behaviours = own.Object.Behaviours;
        for (var i = 0; i < behaviours.Count; i++)
        {
            var behaviour = behaviours[i];
            if (!behaviour.Enabled || !(enter ? behaviour.Answers.Enters : behaviour.Answers.Stays)) continue;
            try
            {
                if (enter) behaviour.CallTriggerEnter(new Contact(own, other));
                else behaviour.CallTriggerStay(new Contact(own, other));
            }
            catch (Exception e) { World.Report(behaviour, e); }
        }
    }

    private static void TellExit(Shape own, int serial, Shape other)
    {
        if (!own.InPlay || own.Serial != serial) return;
        var behaviours = own.Object.Behaviours;
        for (var i = 0; i < behaviours.Count; i++)
        {
            if (!behaviours[i].Enabled || !behaviours[i].Answers.Exits) continue;
            try { behaviours[i].CallTriggerExit(new Contact(own, other)); }
            catch (Exception e) { World.Report(behaviours[i], e); }
        }
    }

    private static List<Shape>[] NewLists()
    {
        var lists = new List<Shape>[32];
        for (var i = 0; i < 32; i++) lists[i] = new(256);
        return lists;
    }

    /// <summary>Every shape in play on some layers; shapes may leave while the caller acts on an answer.</summary>
    private struct LayerWalk(uint layers)
    {
        private int _layer;
        private int _index = -1;

        public Shape Current { get; private set; } = null!;

        public readonly LayerWalk GetEnumerator() => this;

        public bool MoveNext()
        {
            for (; _layer < 32; _layer++, _index = -1)
            {
                if ((layers >> _layer & 1) == 0) continue;
                var shapes = ByLayer[_layer];
                while (++_index < shapes.Count)
                {
                    if (shapes[_index] is not { InPlay: true } shape || shape.ListedLayer != _layer) continue;
                    Current = shape;
                    return true;
                }
            }
            return false;
        }
    }

    private struct Pair(Shape a, Shape b)
    {
        public readonly Shape A = a;
        public readonly Shape B = b;
        public readonly int SerialA = a.Serial;
        public readonly int SerialB = b.Serial;
        public long Seen;

        public readonly ulong Key => (ulong)(uint)SerialA << 32 | (uint)SerialB;

        public readonly bool InPlay => A.InPlay && B.InPlay && A.Serial == SerialA && B.Serial == SerialB;
    }
}
