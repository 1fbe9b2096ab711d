namespace Quorvel.Game.Meta;

// A cell that shows a pilot.
public sealed partial class HangarItem
{
    /// <summary>Marks a pilot's level for merged ships.</summary>
    public static readonly Colour SecondTierColour = new(0.87f, 0.55f, 0.17f);

    private const float ScaleOfPortrait = 1.06f;

    public int PilotIndex { get; set; }
    public int PilotID { get; set; }
    public int PilotLevelTier1 { get; set; }
    public int PilotLevelTier2 { get; set; }
    public int PilotLevelShow { get; set; }
    public long PilotExpTier1 { get; set; }
    public long PilotExpTier2 { get; set; }
    public string PilotUniqueID { get; set; } = "";

    public HangarItem SetPilotRarity(int rarity)
    {
        Rarity = rarity;
        if (rarity < 0) return this;
        sFrameAnim.Object.Active = true;
        sFrameAnim.Play(PilotAvatar.FrameOf(rarity));
        return this;
    }

    /// <summary>An empty place of the roster shows no flag.</summary>
    public HangarItem SetPilotIndex(int index)
    {
        PilotIndex = index;
        var pilot = ToPilotData();
        if (pilot != null) sNation.Sprite = PilotAvatar.FlagOf(pilot.nation());
        return With(sNation.Object.Active = pilot != null);
    }

    public HangarItem SetPilotId(int id) => With(PilotID = id).SetIcon(PilotAvatar.PortraitOf(id), ScaleOfPortrait);

    public HangarItem SetPilotLevelTier1(int level) => With(PilotLevelTier1 = level);

    public HangarItem SetPilotLevelTier2(int level) => With(PilotLevelTier2 = level);

    public HangarItem SetPilotUniqueId(string id) => With(PilotUniqueID = id);

    public HangarItem SetPilotExpTier1(long exp) => With(PilotExpTier1 = exp);

    public HangarItem SetPilotExpTier2(long exp) => With(PilotExpTier2 = exp);

    public HangarItem SetPilotLevel(int tier)
    {
        (PilotLevelShow, lLevel.Tint) = tier == 1 ? (PilotLevelTier1, Colour.White) : (PilotLevelTier2, SecondTierColour);
        return With((lLevel.Number, lLevel.Object.Active) = (PilotLevelShow, true));
    }

    public PilotData? ToPilotData() => QuibCacheGame.GetOnePilotFromList(PilotIndex);
}
