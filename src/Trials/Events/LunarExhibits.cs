/*
 * Shows the popups and pages of the new year events on sample data. Show picks an action by the
 * part of the name before the dash, and Room runs most of them in a fixed order: fill the event,
 * open the popup room, show the popup. The Start methods fill one event apiece, by a faked server
 * message or through WrapperLNY.FakeSc. The gift slots need no event, so they skip Room and run on
 * handlers set here.
 */
using Mp.Pvp;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// The two new years in the middle of a run, by a popup's name with a tab after a dash; the older events' pages as SubEventLunar and
/// SubEventLogin7; and GiftXmasUI, the gift slots that no event shows.
/// </summary>
public sealed class LunarExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // The switch only chooses an action and runs nothing, so an unknown name changes no state
        // and gives false. The popups with special handling must stand before the prefix case,
        // which would otherwise take Popup_Events_LNY_Info and Popup_Events_LNY_Friend_Mail too.
        Action? show = name.Split('-')[0] switch
        {
            nameof(PopupEvent_LuckyWheel) => () => Room(Start, () => PopupEvent_LuckyWheel.Filled()!.ShowPopup()),
            nameof(PopupReceiveSpecialLNY2023) => () => Room(Start, () => ShowSpecial(name)),
            nameof(Popup_Events_LNY_Info) => () => Room(Start, () => Popup_Events_LNY_Info.Rules(WrapperLNY.NUM_BLOSSOM_RESET)!.ShowPopup()),
            nameof(Popup_Events_LNY_Friend_Mail) => () => Room(Start, ShowFriends),
            nameof(PopupTierUp) or nameof(PopupEventBattlePassOpenChest) or nameof(PopupEventBattlePassBuyAdvance) =>
                () => Room(StartOlder, () => ChristmasExhibits.Open(name)),
            nameof(SubEventLunar) => () => Room(StartOlder, () => ShowPage(EData.Type.lunar_new_year)),
            nameof(SubEventLogin7) => () => Room(StartLogin, () => ShowPage(EData.Type.seven_day_login)),
            nameof(Popup_EventNewYear_2022) => () => Room(StartSale, () => ChristmasExhibits.Open(name)),
            nameof(GiftXmasUI) => ShowGiftSlots,
            var popup when popup.StartsWith(nameof(Popup_Events_LNY), StringComparison.Ordinal) => () => Room(Start, () => ChristmasExhibits.Open(name)),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    internal static void StartOlder()
    {
        // Odd places give energy and even ones gold, growing by 500: place 1 is 500 energy, place
        // 2 is 1000 gold, place 8 is 4000 gold.
        List<RewardInfo> ring = [.. Enumerable.Range(1, 8)
            .Select(place => new RewardInfo(place % 2 == 0 ? ItemTypeEnum.Gold : ItemTypeEnum.Energy, 500 * place))];
        // The three battle packs share these rewards and differ by their product alone.
        ItemShop Pack(string product) =>
            new() { productID = product, rewards = [new(ItemTypeEnum.AircraftGeneralCard, 300), new(ItemTypeEnum.ItemEnvelop, 2000)] };
        new SCEventLunar
        {
            // Both reward slots hold the same list object, and the chest takes its first four
            // prizes, one for each of the four percentages, which add up to 100. The first
            // achievement stands at 2, between its steps 1 and 3, so one step is reached and one
            // is open. Each step needs its own reward list.
            timeServer = TimeServer.totalSeconds * 1000, info = new()
            {
                forceUpdate = true, remainTimeEndEvent = ChristmasExhibits.SecondsLeft, remainTimeEndReward = ChristmasExhibits.SecondsLeft,
                endDate = "15/02/2027", level = 3, tier = 2, ticket = 4, currency = 120,
                smallRewardSlot = ring, bigRewardSlot = ring, chestReward = ring[..4], chestPercent = [45, 30, 20, 5],
                battleBasicPack = Pack(PassPack.Unlock.Product), battleAdvancePack = Pack(PassPack.Advance().Product),
                battleUpgradeAdvancePack = Pack(PassPack.Upgrade().Product),
                achievement = [new() { key = "defeat_dancing_lion", progress = 2, valueColumns = [1, 3], reward = [[.. ring[..2]], [ring[3]]] },
                    new() { key = "open_gift_box", valueColumns = [5], reward = [[ring[5]]] }],
            },
        }.OnData();
    }

    /// <summary>
    /// The event must be filled before the room opens and the popup shows, as the show actions read
    /// the wrapper or the registry that the earlier steps provide.
    /// </summary>
    private static void Room(Action start, Action show)
    {
        start();
        _ = PopupRoom.Open();
        show();
    }

    private static void Start()
    {
        // Of both events the one that was looked at last would count.
        Center.Instance.Remove<WrapperLunar>();
        // Fields not named here keep the values of the fresh record that FakeSc hands in.
        WrapperLNY.FakeSc(fresh => fresh with
        {
            forceUpdate = true, endDate = "15/02/2027", lastDayLogin = (int)TimeServer.ToDay, level = 3, tier = 3, envelopes = 160, blossom = 4, ticket = 12,
            basicsReceived = ChristmasExhibits.Claimed(1),
            progressMission = [1, 3, 240, 0, 0, 0], progressAchievement = [2, 900, 14, 0, 9],
        });
    }

    private static void StartLogin() => new SCEventLogin7
    {
        timeServer = TimeServer.totalSeconds * 1000, info = new()
        {
            forceUpdate = true, remainTimeEndEvent = (int)ChristmasExhibits.SecondsLeft, dayClaim = 2,
            rewards = [new(ItemTypeEnum.Gold, 7777), new(ItemTypeEnum.Energy, 777), new(ItemTypeEnum.KeyGolden, 3), new(ItemTypeEnum.Gem, 77),
                new(ItemTypeEnum.AircraftRandomCard, 17), new(ItemTypeEnum.KeyMystic, 3)],
        },
    }.OnData();

    /// <summary>
    /// The sale began two days ago, so today is its third day. Select makes a new array for each of
    /// the seven days, so a purchase counted on one day doesn't appear on another.
    /// </summary>
    private static void StartSale() => new SCEventLogInSale2022
    {
        type = (int)define.login_event_type.module_of_new_year, timeServer = TimeServer.totalSeconds * 1000,
        client = new()
        {
            foreUpdate = true, remainTime = ChristmasExhibits.SecondsLeft, dayStart = TimeServer.ToDay - 2,
            packTime = [.. Enumerable.Range(0, 7).Select(_ => new int[5])], idEngine = [1, 2, 3, 4, 5, 6]
        },
    }.OnData();

    /// <summary>
    /// PopupEvent2020 is the frame for several events, and the type picks the page. It takes the
    /// current registry for granted, so call it through Room.
    /// </summary>
    private static void ShowPage(EData.Type type) => PopupRegistry.Current!.GetPopup<PopupEvent2020>()!.SetEvent(type).ShowPopup();

    /// <summary>The second has been greeted.</summary>
    private static void ShowFriends()
    {
        // Here the popup opens before the friend list is sent, so the list reaches a popup that is
        // already open. The greeting has to be in the dictionary by then: its key "2" is the code
        // of Old Tom.
        CachePvp.Name = "Ada";
        Center.Instance.Get<WrapperLNY>()!.client.dictFriend!["2"] = 1;
        ChristmasExhibits.Open(nameof(Popup_Events_LNY_Friend_Mail));
        new SCMyFriends { players = [new() { code = "1", name = "Mira", avatar = "UI_Avt_3", currentFrame = 2 },
            new() { code = "2", name = "Old Tom", avatar = "UI_Avt_7" },
            new() { code = "3", name = "Juno", avatar = "UI_Avt_12", currentFrame = 5 }] }.OnData();
    }

    private static void ShowSpecial(string name)
    {
        // The three rewards are taken before the popup opens, from the wrapper that Start has
        // filled.
        for (var prize = 0; prize < 3; prize++) Center.Instance.Get<WrapperLNY>()!.GetSpecialReward();
        ChristmasExhibits.Open(name);
    }

    /// <summary>One slot in each state; every button moves its slot on, and a claim rolls a gift.</summary>
    private static void ShowGiftSlots()
    {
        var row = Templates.Spawn("GiftXmasShelf", PopupRoom.Open().Object);
        foreach (var (place, slot) in row.GetAll<GiftXmasUI>().Index())
        {
            // The buttons lead a slot round in a circle: Play, OpenOrNot, TimeSkip, Claim and back
            // to Play. The open_close button stays at OpenOrNot.
            slot.Set(GiftXmasUI.ActionName.play, () => Become(GiftXmasUI.Status.OpenOrNot))
                .Set(GiftXmasUI.ActionName.open_close, () => Become(GiftXmasUI.Status.OpenOrNot))
                .Set(GiftXmasUI.ActionName.open_confirm, () => Become(GiftXmasUI.Status.TimeSkip))
                .Set(GiftXmasUI.ActionName.skip, () => Become(GiftXmasUI.Status.Claim))
                .Set(GiftXmasUI.ActionName.claim, Claim).OnCountdownRemainTime(5400);
            // The slot's place on the shelf serves as its first status, so slot 0 starts at status
            // 0. A shelf with more slots than there are statuses would give values without a name.
            Become((GiftXmasUI.Status)place);

            // The second argument is 0 in Play and at least 1 elsewhere: slot 0 passes 1 and slot
            // 3 passes 3.
            void Become(GiftXmasUI.Status status) => slot.Set((int)status, status == GiftXmasUI.Status.Play ? 0 : Math.Max(1, place));

            void Claim()
            {
                // The row has one gift roller for its slots. It must roll before the message is
                // built, because the message reads the amount and name that the roll leaves
                // behind.
                var gift = row.Need<RandomGiftNoel>();
                gift.RandomTypeGiftNoel();
                Notifier.Tell($"+{gift.numGiftGet} {gift.nameGiftGet}", clickSuccess: true);
                Become(GiftXmasUI.Status.Play);
            }
        }
    }
}
