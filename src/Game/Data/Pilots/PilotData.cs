namespace Quorvel.Game.Data;

/// <summary>One pilot that the player owns, as it is saved.</summary>
public sealed class PilotData : AQData, IItemData
{
    /// <summary>Its place in the roster; -1 until it has one.</summary>
    public int index = -1;

    /// <summary>Which pilot of the table it is.</summary>
    public int id;
    public int star;

    /// <summary>Levels and experience for ships of tier 1 and of tier 2.</summary>
    public int lv1;
    public int lv2;
    public long exp1;
    public long exp2;

    /// <summary>Hours it can still fly today.</summary>
    public float flHour;
    public string uniqueID = "";

    public PilotData()
    {
    }

    /// <summary>A new pilot: place and identity come from the roster.</summary>
    public PilotData(int id, int star, int lv1, int lv2, long exp1, long exp2, float flHour) : this(-1, star, lv1, lv2, exp1, exp2, "", flHour, id)
    {
    }

    /// <summary>A likeness without experience: never write it to the roster.</summary>
    public PilotData(int index, int id, int star, int lv1, int lv2, float flHour, string? uniqueID)
        : this(index, star, lv1, lv2, 0, 0, uniqueID ?? IdentityOf(index, id), flHour, id)
    {
    }

    /// <summary>The same without flight hours.</summary>
    public PilotData(int index, int id, int star, int lv1, int lv2, string? uniqueID) : this(index, id, star, lv1, lv2, 0f, uniqueID)
    {
    }

    public PilotData(int index, int star, int lv1, int lv2, long exp1, long exp2, string uniqueID, float flHour, int id)
    {
        this.index = index;
        this.star = star;
        this.lv1 = lv1;
        this.lv2 = lv2;
        this.exp1 = exp1;
        this.exp2 = exp2;
        this.uniqueID = uniqueID;
        this.flHour = flHour;
        this.id = id;
    }

    public static string IdentityOf(int index, int id) => $"{TimeServer.totalSeconds}_{index}_{id}";

    public int LevelAt(int tier) => tier == 1 ? lv1 : lv2;

    public long ExpAt(int tier) => tier == 1 ? exp1 : exp2;

    public IItemData Clone() => new PilotData(index, id, star, lv1, lv2, null);

    public void ToUI(ItemInterface cell) =>
        cell.Reset().SetIcon(PilotAvatar.PortraitOf(id), ItemInterface.ScaleOfPortrait).SetPilotRarity(this.rarity()).SetPilotNation(this)
            .SetStar(star, HangarValue.StarSprite);
}
