namespace Quorvel.Game.Data;

/// <summary>One pilot that the player owns, as it is saved.</summary>
public sealed class PilotData : IItemData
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

    public IItemData Clone() => (PilotData)MemberwiseClone();

    public void ToUI(ItemInterface cell) => cell.Reset().SetIcon(HangarValue.PilotIconSpriteName(id)).SetStar(star, HangarValue.StarSprite);
}
