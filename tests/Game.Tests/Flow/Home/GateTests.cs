/*
 * Checks that the locks of home agree with the levels in Gates. The table pairs each gate's name
 * with a test for its lock and with the tap a player would make, and the theory tries each entry
 * one level below its gate and at it. The entries reach their popups through getters that run only
 * when called, so they find the home that StartOnline has just opened. A second test holds the
 * popups that tutorial lessons present against the same gates.
 */
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Flow;

public class GateTests : HomeTest
{
    /// <summary>Each thing that wears a lock: whether it does, and what a tap is.</summary>
    private static readonly Dictionary<string, (Func<bool> IsLocked, Action Tap)> Locks = new()
    {
        [nameof(Gates.Chests)] = (() => Tabs.lockChest.Active, () => Tabs.OnClickBtnChest()),
        [nameof(Gates.Events)] = (() => Tabs.lockEvent.Active, () => Tabs.OnClickBtnEvent()),
        [nameof(Gates.Clans)] = (() => Tabs.deactiveClanIcon1.Active, () => Tabs.OnClickBtnClan()),
        [nameof(Gates.Chat)] = (() => !Tabs.bChat.Active, () => Tabs.OnClickBtnChat()),
        [nameof(Gates.Arena)] = (() => Home.lockExtra.Active, () => Home.OnClickBtnExtra()),
        [nameof(Gates.Friends)] = (() => !Friends.Object.Active, () => Friends.OnClick()),
        [nameof(Gates.Hard)] = (() => Map.changeDifficultCampaign.sHardlock.Active, () => Map.changeDifficultCampaign.ButtonHard()),
        [nameof(Gates.Hell)] = (() => Map.changeDifficultCampaign.sHellLock.Active, () => Map.changeDifficultCampaign.ButtonHell()),
        [nameof(Gates.Endless)] = (() => Map.btnEndless.padlock.Active, () => Map.OnClickButtonEndless()),
        [nameof(Gates.BossAssault)] = (() => Map.btnBoss.padlock.Active, () => Map.OnClickButtonBossAssault()),
        [nameof(Gates.Trials)] = (() => Map.btnTrial.padlock.Active, () => Map.OnClickButtonExtra()),
        [nameof(Gates.Wheel)] = (() => Chests.lockWheel.Active, () => Chests.OnClickLuckyWheel()),
        [nameof(Gates.Pilots)] = (() => Chests.lockPilot.Active, () => Chests.OnClickPilotBanner()),
        [nameof(Gates.Inventory)] = (() => Menu.unlockBtnInventories.Object.Active, () => Press(Menu.unlockBtnInventories)),
        [nameof(Gates.Community)] = (() => Menu.unlockBtnShare.Object.Active, () => Press(Menu.unlockBtnShare)),
    };

    /// <summary>
    /// The keys of the table are the cases, so an entry added there is tested without further work.
    /// </summary>
    public static TheoryData<string> Names => [.. Locks.Keys];

    private static TabNavigator Tabs => HomeWays.Tabs!;

    /// <summary>
    /// The search includes inactive objects because a locked Friends button is hidden, and that is
    /// the state to be seen.
    /// </summary>
    private static Friend_Home Friends => Home.Object.GetInChildren<Friend_Home>(alsoInactive: true)!;

    private static PopupSelectLevelHome Map => Shown<PopupSelectLevelHome>();

    private static PopupSubFeature Menu => Shown<PopupSubFeature>();

    private static TabLootCenter Chests => (TabLootCenter)Tabs.TabLootCenter!;

    [Theory]
    [MemberData(nameof(Names))]
    public void What_is_locked_names_the_level_at_which_it_is_open(string name)
    {
        // With a gate at level 10, a start at 9 must find the lock and the words "Unlocks at level
        // 10"; a start at 10 must find neither.
        var level = Gates.Named(name).Level;
        Assert.Equal((true, $"Unlocks at level {level}"), Try(level - 1));
        Assert.Equal((false, ""), Try(level));

        (bool, string) Try(int next)
        {
            StartOnline(next);
            var (isLocked, tap) = Locks[name];
            // Noted before the tap, which may open a popup and change what is shown.
            var wasLocked = isLocked();
            tap();
            World.Run(0.5);
            // A refusal may come as a notice or as a toast, so the notice is read if it is on top
            // and the toast otherwise. Words that don't start with "Unlocks" count as none.
            var words = PopupStageManager.isTop(typeof(PopupNotice)) ? HomeUIManager.Instance!.GetPopup<PopupNotice>()!.lContent.Text : Toast;
            return (wasLocked, words.StartsWith("Unlocks", StringComparison.Ordinal) ? words : "");
        }
    }

    [Fact]
    public void What_a_lesson_presents_is_open()
    {
        Dictionary<string, Gate> presented = new()
        {
            ["TabLootCenter"] = Gates.Chests, ["Popup_Event_Home_2022"] = Gates.Events, ["EntryBattlePass"] = Gates.BattlePass,
            ["PopupLuckyWheel"] = Gates.Wheel,
            ["Popup_Exploration_Center"] = Gates.Exploration, ["PopupMainTrial"] = Gates.Trials, ["PopupMainBossAssault"] = Gates.BossAssault,
            ["PopupMainEndless"] = Gates.Endless, ["PopupExtra"] = Gates.Arena, ["PopupTeamGeneral"] = Gates.Clans,
        };
        // A lesson's popup must be open at the lesson's own maxlevel. Names that are "-" or empty
        // are skipped.
        foreach (var lesson in TutorialSheetSource.GetDictionary().Values)
            foreach (var name in lesson.popupName.Where(name => name is not ("-" or "")))
                Assert.True(presented.GetValueOrDefault(name).IsOpenAt(lesson.maxlevel), $"{name} is presented at level {lesson.maxlevel}");
    }

    private static void Press(UnlockByLevel cover)
    {
        // An inactive cover means that the gate is open, so there is nothing to press.
        if (cover.Object.Active) cover.OnClickButton();
    }

    private static T Shown<T>() where T : BasePopup<T>
    {
        // Shows the popup only if it isn't in play yet, so the lock test and the tap of one entry
        // work on the same showing.
        var popup = HomeUIManager.Instance!.GetPopup<T>()!;
        if (!popup.InPlay)
        {
            popup.ShowPopup();
            World.Run(0.5);
        }

        return popup;
    }
}
