namespace Quorvel.Game.Core;

public static partial class UIEventDelegate
{
    /// <summary>Calls one after the other. A failure is logged and stops none of the others; calls for one time leave afterwards.</summary>
    public static void Execute(List<EventDelegateCustom>? list)
    {
        // Who joins during the pass waits for the next one.
        foreach (var call in list?.ToArray() ?? [])
        {
            if (!list!.Contains(call)) continue;
            try
            {
                call.Execute();
            }
            catch (Exception fault)
            {
                Log.Error(fault, call.ToString());
            }

            if (call.oneShot) RemoveSame(list, call);
        }
    }

    public static EventDelegateCustom? Set(List<EventDelegateCustom>? list, Action call)
    {
        if (list == null) return null;
        list.Clear();
        return Add(list, call);
    }

    /// <summary>An equal call joins only once.</summary>
    public static EventDelegateCustom? Add(List<EventDelegateCustom>? list, Action call, bool oneShot = false) =>
        Add(list, new EventDelegateCustom(call), oneShot);

    public static EventDelegateCustom? Add(List<EventDelegateCustom>? list, EventDelegateCustom call, bool? oneShot = null)
    {
        if (list == null)
        {
            Log.Warn("Attempting to add a callback to a list that's null");
            return null;
        }

        var same = list.Find(other => other.Equals(call));
        if (same == null) list.Add(same = call.Copy(oneShot ?? call.oneShot));
        return same;
    }

    public static bool Remove(List<EventDelegateCustom>? list, Action call) => Remove(list, new EventDelegateCustom(call));

    public static bool Remove(List<EventDelegateCustom>? list, EventDelegateCustom call)
    {
        var index = list?.FindIndex(other => other.Equals(call)) ?? -1;
        if (index >= 0) list!.RemoveAt(index);
        return index >= 0;
    }

    private static void RemoveSame(List<EventDelegateCustom> list, EventDelegateCustom call)
    {
        var index = list.FindIndex(other => ReferenceEquals(other, call));
        if (index >= 0) list.RemoveAt(index);
    }
}
