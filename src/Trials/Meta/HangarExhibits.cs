/*
 * Shows the hangar, its tabs and the popups that open from it, for a save filled with sample
 * belongings. Show brings the name to the form "Hangar-" plus a word and declines other names
 * before anything is written. Then Furnish fills the save, a room opens, and the word is tried as
 * a mode of PopupSquad, as a tab, as a popup and last as a shelf, number and rank. The popups read
 * what Furnish saved, so it must run before them; other exhibits call it for the same belongings.
 */
namespace Quorvel.Game.Meta;

/// <summary>
/// The hangar of a player who has much: "gallery Hangar-Ships", "-Drones", "-Wings", "-Engines", "-Merged", "-Skill", or a mode such as "Hangar-Tournament".
/// What opens from it: "Hangar-Evolve", "-EvolveMerged", "-Lab", "-Success", "-FirstRank", "-LastRank", "-Merge", "-Power", "-PowerDetail", "-Upgrade",
/// "-Fuse", "-Pay", "-Received", "-Archive", "-Selling", "-Choose", "-Reward", "-Sell", "-Powerups". "Hangar-Drones-5-X2" shows how drone 5 reaches
/// that rank, and so for ships and wings. The inventory's empty pages answer to their own names.
/// </summary>
public sealed class HangarExhibits : IExhibitFamily
{
    private const string Prefix = "Hangar-";

    /// <summary>
    /// Maps a popup's class name to the word after the prefix, so that both names lead to the same
    /// case in ShowPopup.
    /// </summary>
    private static readonly Dictionary<string, string> Popups = new()
    {
        [nameof(PopupEvolve)] = "Evolve", [nameof(PopupLabTier2)] = "Lab", [nameof(PopupEvolveSuccess)] = "Success", [nameof(PopupInfoPower)] = "Power",
        [nameof(PopupInfoPowerDetail)] = "PowerDetail", [nameof(PopupUpgradeEngine)] = "Upgrade", [nameof(PopupFuseEngine)] = "Fuse",
        [nameof(PopupReceivedEngine)] = "Received", [nameof(PopupSelectEngine)] = "Choose", [nameof(PopupEngineReward)] = "Reward",
        [nameof(PopupPowerup)] = "Powerups", [nameof(PopupArchiveSellItem)] = "Sell", [nameof(PopupConfirmPayEngine)] = "Pay",
    };

    /// <summary>
    /// Read afresh from the save at each use. It needs at least one engine of this type, which
    /// Furnish provides.
    /// </summary>
    private static BaseEngine Fitted => EngineWorkshop.Owned(EngineTypeEnum.MainGunDamage)[0];

    /// <summary>Writes him into the save: three squads, one merged ship and the makings of another, engines and blueprints.</summary>
    public static void Furnish()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 140);
        Purse.Gold.Become(2_400_000);
        Purse.Gems.Become(6_200);
        Own(HangarShelf.Ships, (1, Rank.X6, 323), (6, Rank.SSS, 210), (2, Rank.S, 126), (7, Rank.X2, 274), (16, Rank.B, 48));
        Own(HangarShelf.Drones, (1, Rank.A, 87), (8, Rank.SS, 164), (9, Rank.S, 150));
        Own(HangarShelf.Wings, (1, Rank.S, 132), (5, Rank.B, 40));
        // Each type gets 19 engines. The id is the type's number plus 0, 6 or 12, so type 1 has
        // "1", "7" and "13". The third argument stays within 1 to 11: i = 0 gives 7, i = 1 gives
        // 1, i = 2 gives 6. Every third engine is Epic, seven of each type, which gives the popups
        // that ask for Epic ones something to find; the rest run through the rarity values 1 to 7.
        foreach (var type in Enum.GetValues<EngineTypeEnum>())
            for (var i = 0; i < 19; i++)
                OrrinCacheGame.AddEngineToInventory(type, $"{(int)type + i % 3 * 6}", 1 + (i * 5 + 6) % 11,
                    i % 3 == 0 ? EngineRarity.Epic : (EngineRarity)(1 + (i + (int)type) % 7), EngineAction.TEST);
        OrrinCacheGame.SetStarBlueprint([new() { star = 5, quantity = 3 }], forceData: true);
        OrrinCacheGame.SetRarityBlueprint([new() { rarity = (int)EngineRarity.Epic, quantity = 2 }], forceData: true);
        // Goes by the enum's own order, goldUp included; the powerups before spdUp are marked as
        // chosen.
        for (var name = powerupName.hpUp; name <= powerupName.goldUp; name++)
            PUDataAdapter.SetPuOutGame(new() { name = name, maxLevel = 2, isChoosen = name < powerupName.spdUp });
        SquadLocks.Open(1);
        // The ships, drones and wing named in both squads are among those given by Own above. Keep
        // the two in step when changing either.
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = 8, RightDroneType = 9, WingType = 1, engineIndexes = [1, 5, 2, 3, 0, 6] });
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 7, LeftDroneType = 1, engineIndexes = [2, 0, 0, 0, 0, 0] });
    }

    public bool Show(string name)
    {
        // The archive names get the prefix and keep their own word, which ShowPopup has as a case.
        // They are not in Popups because each opens a different page of the same PopupArchive.
        if (name is nameof(GeneralArchive) or nameof(CardArchive) or nameof(EngineArchive)) name = Prefix + name;
        if (Popups.TryGetValue(name, out var popup)) name = Prefix + popup;
        if (!name.StartsWith(Prefix, StringComparison.Ordinal)) return false;
        Furnish();
        var (room, what) = (RewardPopupExhibit.OpenRoom(), name[Prefix.Length..]);
        // Modes are tried first, so a new member of OpenFrom with the name of a tab or popup would
        // hide it. TryParse minds upper and lower case and also takes a plain number as a mode.
        if (!Enum.TryParse(what, out PopupSquad.OpenFrom mode)) return ShowTab(room, what) || ShowPopup(room, what);
        // Gives the modes some ships that are not free: 2 is marked as used, 6 has 95 minutes to
        // wait, and 6 and 7 are spent in the clan war. This comes before Open so that the popup
        // can find it.
        WexoCacheGame.AddAicraftUsed(2);
        RuvoCacheGame.SetNextTimeAircraft(6, CachePvp.dateTime.AddMinutes(95));
        CachePvp.clanwarInfo = new() { info = new() { phase = ClanWarInfo.WarDays, airCraftUsedPhase2 = [6, 7] } };
        PopupSquad.Open(HangarType.Aircraft, 0, mode, mode == PopupSquad.OpenFrom.Trial ? 1 : SquadRoster.Squads);
        return true;
    }

    private static bool ShowTab(PopupRoom room, string what)
    {
        // The popup gets its data even if the word turns out to be no tab; it is then left unshown
        // and ShowPopup tries the word.
        var hangar = room.GetPopup<PopupSquad>()!.SetData(PopupSquad.OpenFrom.Home, 0, SquadRoster.Squads);
        switch (what)
        {
            case "Ships": hangar.SetAircraftLogic(); break;
            case "Drones": hangar.SetDroneLogic(DroneType.Left); break;
            case "Wings": hangar.SetWingLogic(); break;
            case "Engines": hangar.SetEngineLogic(EngineTypeEnum.MainGunDamage); break;
            // Ship 15 is not among those that Furnish gives, so this shows one that can still be
            // had. "Lab" opens on the same ship.
            case "Merged": hangar.SetAircraftLogicForce(2).ForceSelectItem(15); break;
            case "Videos": hangar.SetAircraftLogic().ForceSelectItem(8); break;
            // SetAircraftLogic runs at once, since it is part of finding the button; just the
            // click waits. By then the ShowPopup below has been called.
            case "Skill": room.Delay(0.3f, hangar.SetAircraftLogic().infoBar.hangarSkillBar.autoSkill.OnClick, Clock.Real); break;
            default: return false;
        }
        hangar.ShowPopup();
        return true;
    }

    private static bool ShowPopup(PopupRoom room, string what)
    {
        // Worked out from squad 0, which Furnish has written; "Power" and "PowerDetail" share it.
        var power = DataPower.Of(CacheGame.GetSquadData(0));
        switch (what)
        {
            case "Evolve": room.GetPopup<PopupEvolve>()!.Set(HangarShelf.Ships, 6).ShowPopup(); break;
            case "EvolveMerged": room.GetPopup<PopupEvolve>()!.Set(HangarShelf.Ships, 16).ShowPopup(); break;
            case "Lab": room.GetPopup<PopupLabTier2>()!.Set(HangarShelf.Ships, 15).ShowPopup(); break;
            case "Success": room.GetPopup<PopupEvolveSuccess>()!.ShowPopupAircraft(AircraftTypeEnum.VuvOdar, 8, PopupEvolveSuccess.CongraType.NewRank); break;
            case "Merge": room.GetPopup<PopupEvolveSuccess>()!.Show(HangarShelf.Ships, 17, 8, PopupEvolveSuccess.CongraType.NewItem); break;
            case "FirstRank": room.GetPopup<PopupEvolveSuccess>()!.Show(HangarShelf.Ships, 6, Rank.B.ToStar(), PopupEvolveSuccess.CongraType.NewRank); break;
            case "LastRank": room.GetPopup<PopupEvolveSuccess>()!.Show(HangarShelf.Ships, 1, Rank.X6.ToStar(), PopupEvolveSuccess.CongraType.NewRank); break;
            case "Power": room.GetPopup<PopupInfoPower>()!.SetIconSquad(power).SetDataShow(PowerParts.DisplayScale).ShowPopup(); break;
            case "PowerDetail": room.GetPopup<PopupInfoPowerDetail>()!.SetData(power, 1, PowerParts.DisplayScale).ShowPopup(); break;
            case "Upgrade": room.GetPopup<PopupUpgradeEngine>()!.ShowPopup(Fitted, null); break;
            case "Fuse": room.GetPopup<PopupFuseEngine>()!.ShowPopup(Fitted, null); break;
            case "Pay": Pay(room); break;
            case "Received": room.GetPopup<PopupReceivedEngine>()!.ShowPopupReplace(Fitted, canBack: false); break;
            case "Archive" or nameof(EngineArchive): room.GetPopup<PopupArchive>()!.ShowEngineArchive(EngineTypeEnum.SecondGunDamage).ShowPopup(); break;
            case "Selling": Select(room); break;
            case nameof(GeneralArchive): room.GetPopup<PopupArchive>()!.ShowGeneralArchive().ShowPopup(); break;
            case nameof(CardArchive): room.GetPopup<PopupArchive>()!.ShowCardArchive().ShowPopup(); break;
            case "Choose": room.GetPopup<PopupSelectEngine>()!.By(EngineRarity.Epic, 5).SetData(Fitted, null).ShowPopup(); break;
            // The range needs five owned engines of this type; Furnish gives 19.
            case "Reward": room.GetPopup<PopupEngineReward>()!.ShowPopup2().GetReward(EngineWorkshop.Owned(EngineTypeEnum.GoldDropChance)[..5]); break;
            case "Sell": Sell(room); break;
            case "Powerups": room.GetPopup<PopupPowerup>()!.ShowPopup(); break;
            default: return ShowRank(room, what.Split('-'));
        }
        return true;
    }

    /// <summary>
    /// Takes exactly three words: "Drones-5-X2" becomes the drones' shelf, number 5 and the star of
    /// rank X2. A missing word, a number or rank that can't be read, or another kind gives false,
    /// which Show passes on. The number itself is not compared with what the shelf holds.
    /// </summary>
    private static bool ShowRank(PopupRoom room, string[] words)
    {
        if (words is not [var kind, var number, var name] || !int.TryParse(number, out var type) || !Enum.TryParse(name, out Rank rank)) return false;
        var shelf = kind switch { "Ships" => HangarShelf.Ships, "Drones" => HangarShelf.Drones, "Wings" => HangarShelf.Wings, _ => null };
        if (shelf != null) room.GetPopup<PopupEvolveSuccess>()!.Show(shelf, type, rank.ToStar(), PopupEvolveSuccess.CongraType.NewRank);
        return shelf != null;
    }

    private static void Pay(PopupRoom room)
    {
        var workshop = room.GetPopup<PopupUpgradeEngine>()!;
        // The workshop is shown first because the engines to spend are taken from its inventory.
        // The price is for the star after the present one, and the chance is reckoned from the
        // same engines that the popup lists.
        workshop.ShowPopup(Fitted, null);
        var spent = workshop.inventory.Items.Take(3).ToArray();
        room.GetPopup<PopupConfirmPayEngine>()!.Set(spent, EngineWorkshop.PriceOfStar(Fitted.StarLevel + 1), PopupConfirmPayEngine.Type.upgrade_popup,
            EngineWorkshop.ChanceOf(Fitted, [.. spent.Select(one => one.Data)])).ShowPopup();
    }

    /// <summary>Some engines are marked for a sale. It needs no server: only the button that begins it asks for one.</summary>
    private static void Select(PopupRoom room)
    {
        var page = room.GetPopup<PopupArchive>()!;
        page.ShowEngineArchive(EngineTypeEnum.SecondGunDamage).ShowPopup();
        // Several cells can be marked once this is on, so it precedes the touches. Inactive cells
        // in the grid are skipped before three are counted.
        page.engineArchive.EnableMultiSelect();
        page.engineArchive.OnClickBtnSG();
        foreach (var cell in page.engineArchive.itemGrid.Object.Children.Where(cell => cell.Active).Take(3)) cell.Need<EngineArchiveItem>().OnTouch();
    }

    private static void Sell(PopupRoom room)
    {
        var (shelf, squads) = (room.Object.AddChild().Add<Grid>(), SquadRoster.Load());
        // ToArray makes the cells here and once. Left lazy, they would be spawned when the popup
        // reads them, after their grid has been hidden, and again at each further reading.
        var chosen = EngineWorkshop.Owned(EngineTypeEnum.GoldDropChance)[..5].Select(engine => EngineArchiveItem.Spawn(shelf, engine, squads)).ToArray();
        shelf.Object.Active = false;
        room.GetPopup<PopupArchiveSellItem>()!.ShowPopup(chosen, squads);
    }

    /// <summary>
    /// Gives each member its unlocking, rank, level and cards. Pick chooses among three setters by
    /// the shelf, so they must stand in the order ships, drones, wings. The rank is stored as the
    /// enum's number, not as the star that ToStar yields.
    /// </summary>
    public static void Own(HangarShelf shelf, params (int Type, Rank Rank, int Level)[] members)
    {
        foreach (var (type, rank, level) in members)
        {
            shelf.Pick<Action<int, int>>(CacheGame.SetZizurShipIsUnlockedRuvoQB, CacheGame.SetWingManIsUnlockedRuvoQB, CacheGame.SetWingIsUnlockedRuvoQB)(type,
                1);
            shelf.Pick<Action<int, int>>(CacheGame.SetZizurShipRankRuvoQB, CacheGame.SetWingmanRankRuvoQB, CacheGame.SetWingRankRuvoQB)(type, (int)rank);
            shelf.Pick<Action<int, int>>(CacheGame.SetZizurShipLevelRuvoQB, CacheGame.SetWingmanLevelRuvoQB, CacheGame.SetWingLevelRuvoQB)(type, level);
            shelf.SetCards(type, 84, 60, Why_SourceSink.Test, isSilent: true);
        }
    }
}
