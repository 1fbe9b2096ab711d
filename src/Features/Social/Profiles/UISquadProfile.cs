/*
 * Fills the view of one squad in a player's profile. UISquadProfile.Set picks the squad by its
 * index, finds its parts through ProfileShelf and hands each to its cell, while ProfileEngine
 * draws one engine slot, full or empty. The ship must be looked up first, because its tier is
 * stored and then passed on to the pilot button.
 */
namespace Quorvel.Game.Social;

/// <summary>One of a squad's six engines.</summary>
public sealed class ProfileEngine : Behaviour
{
    private const string BACKGROUND_ENGINE_NULL = "Engine_slot", BACKGROUND_ENGINE = "BG_slot_R";

    public Picture sBG = null!, sEngine = null!, sStar = null!;
    public Label lStar = null!;
    public UISpriteAnimation2 sAurora = null!;

    public void Show(BaseEngine? engine, int slot)
    {
        sEngine.Object.Active = sStar.Object.Active = engine != null;
        // A missing engine compares as false here, so an empty slot hides the aurora just as a
        // common engine does.
        sAurora.Object.Active = engine?.Rarity > EngineRarity.Common;
        sBG.Sprite = engine == null ? BACKGROUND_ENGINE_NULL + (slot + 1) : BACKGROUND_ENGINE + (int)engine.Rarity;
        if (engine == null) return;
        (sEngine.Sprite, sStar.Sprite, lStar.Text) = ($"engine_{engine.ID}", HangarValue.GetEngineStarSprite(engine.Rarity),
            $"{Math.Clamp(engine.StarLevel, 0, 99)}");
        sAurora.prefix = $"UI5_EngineFrame_{(int)engine.Rarity}_";
        sAurora.Play();
    }
}

/// <summary>One squad of a profile: ship, drones, wing, pilot and engines.</summary>
public sealed class UISquadProfile : Behaviour
{
    public ProfileCell usAc = null!, usW = null!;
    public ProfileCell[] usDr = [];
    public ProfileEngine[] usEngine = [];
    public BtnPilot bPilot = null!;

    public int tierAircraft { get; private set; } = 1;

    public void Set(PlayerDataUtil.PlayerProfileData? profile, ClientPilotData? pilots, int index)
    {
        // Only a list of at least SquadRoster.Squads entries is read; a shorter or missing one,
        // like a null entry, gives a blank squad.
        var squad = (profile?.squads?.Count >= SquadRoster.Squads ? profile.squads.ElementAtOrDefault(index) : null) ?? new SquadData();
        var ship = ProfileShelf.Ships.Find(profile, squad.AircraftType);
        tierAircraft = ship?.tier ?? 1;
        usAc.Show(ship, showsTier: true);
        usDr[0].Show(ProfileShelf.Drones.Find(profile, squad.LeftDroneType));
        usDr[1].Show(ProfileShelf.Drones.Find(profile, squad.RightDroneType));
        usW.Show(ProfileShelf.Wings.Find(profile, squad.WingType));
        // An index of -1 means no pilot; otherwise the pilot is matched by its own index, not by
        // its place in the list.
        Set(squad.PilotIndex == -1 ? null : pilots?.listPilot?.FirstOrDefault(pilot => pilot?.index == squad.PilotIndex));
        for (var slot = 0; slot < usEngine.Length; slot++)
            usEngine[slot].Show(profile == null ? null : ProfileShelf.EngineAt(profile, slot, squad.engineIndexes?.ElementAtOrDefault(slot) ?? 0), slot);
    }

    private void Set(PilotData? pilot) => bPilot.SetTier(tierAircraft).Init(pilot);
}
