namespace Quorvel.Game.Social;

/// <summary>What avatars and frames share: they tell of themselves and can be chosen.</summary>
public interface ILook
{
    int ID { get; }

    void NameSet(Label label);

    void InfoSet(Label label);

    void TimeSet(Label label);

    /// <summary>Makes it the player's own, and tells the server.</summary>
    void Select();
}

/// <summary>All avatars or all frames: which there are, which the player owns, and what the owned ones add in a fight.</summary>
public abstract class ImageManager<TManager, TImage, TKey> where TManager : new() where TImage : ILook where TKey : notnull
{
    public const int NotOwned = 0, ForATime = 1, ForGood = -1;

    private const double SecondsOfDay = 86_400;

    public static TManager Instance { get; } = new();

    public Dictionary<TKey, TImage> filters { get; } = [];

    public abstract TImage defaultFilter { get; }

    public abstract IReadOnlyList<int> isFree { get; }

    public abstract CacheGame.CacheList<int> Status { get; }

    public abstract CacheGame.CacheList<long> Expiry { get; }

    public (float Ship, float Drone, float Wing, float Health) Buff => Calculate();

    /// <summary>What a deed or a VIP level brings by itself, and what the server is told of it.</summary>
    protected abstract (int Id, string Why, int Needed, Func<int, bool> IsEarned)[] Deeds { get; }

    /// <summary>What is earned is owned from that moment on, whether or not its page is ever opened.</summary>
    public int GetAvailable(int id) => isFree.Contains(id) || IsEarned(id) ? ForGood : id < 0 ? NotOwned : Status[id] switch
    {
        ForATime when GetTime(id) < TimeServer.totalSeconds => NotOwned,
        var status => status,
    };

    public long GetTime(int id) => Expiry[id];

    /// <summary>What was won for some days comes off when they are over, or others would take it for a new prize.</summary>
    public void TakeOffIfOver(TImage worn)
    {
        if (worn.ID < 0 || Status[worn.ID] != ForATime || GetAvailable(worn.ID) != NotOwned) return;
        defaultFilter.Select();
        Messages.Send(nameof(EventName.LoadProfile.LoadProfileLocal));
    }

    public abstract List<int> GetInt();

    /// <summary>Everything that is owned counts, chosen or not.</summary>
    public (float Ship, float Drone, float Wing, float Health) Calculate()
    {
        var sum = (Ship: 0f, Drone: 0f, Wing: 0f, Health: 0f);
        foreach (var image in filters.Values)
            if (BonusOf(image.ID) is { } row && GetAvailable(image.ID) != NotOwned)
                sum = (sum.Ship + row.Ship, sum.Drone + row.Drone, sum.Wing + row.Wing, sum.Health + row.Health);
        return sum;
    }

    public void ShowTime(int id, Label label) => label.Text = GetAvailable(id) switch
    {
        ForGood => ScriptLocalization.msg_permanently_available,
        ForATime =>
            ScriptLocalization.msg_expires_after_number_days.Replace("%{time}", $"{Math.Ceiling((GetTime(id) - TimeServer.totalSeconds) / SecondsOfDay)}"),
        NotOwned => ScriptLocalization.msg_unavailable,
        _ => label.Text,
    };

    /// <summary>A description with the bonuses under it.</summary>
    public string Describe(int id, string term)
    {
        var row = BonusOf(id).GetValueOrDefault();
        (float Value, string Text)[] all =
        [
            (row.Health, ScriptLocalization.msg_bonus_number_hp), (row.Ship, ScriptLocalization.msg_bonus_number_aircraft_power),
            (row.Wing, ScriptLocalization.msg_bonus_number_wing_power), (row.Drone, ScriptLocalization.msg_bonus_number_drone_power),
        ];
        var bonuses = string.Join(",", all.Where(bonus => bonus.Value > 0).Select(bonus => bonus.Text.Replace("%{number}", PercentText.OfShare(bonus.Value))));
        return LocalizationManager.GetTranslation(term).WithNumber(Array.Find(Deeds, deed => deed.Id == id).Needed)
            + (bonuses.Length > 0 ? $" \n[c][FF00CC]({bonuses})[-]" : "");
    }

    /// <summary>Makes room in the saved lists for what came with a newer version.</summary>
    public void Pad(string why, Type where)
    {
        var missing = filters.Count - Status.Load().Count;
        if (missing <= 0) return;
        Status.Add(new int[missing]);
        Expiry.Add(new long[missing]);
        PvpUtil.SendUpdatePlayer(why, where.FullName!);
    }

    public void Unlock(int id, string why, Type where)
    {
        if (Status[id] == ForGood) return;
        Status[id] = ForGood;
        PvpUtil.SendUpdatePlayer(why, where.FullName!);
    }

    /// <summary>Notes in the player's record what he has earned.</summary>
    public void UnlockEarned(Type where)
    {
        foreach (var (id, why, needed, isEarned) in Deeds)
            if (isEarned(needed)) Unlock(id, why, where);
    }

    protected abstract (float Ship, float Drone, float Wing, float Health)? BonusOf(int id);

    private bool IsEarned(int id)
    {
        foreach (var deed in Deeds)
            if (deed.Id == id) return deed.IsEarned(deed.Needed);
        return false;
    }
}
