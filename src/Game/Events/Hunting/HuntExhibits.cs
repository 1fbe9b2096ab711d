/*
 * Puts the hunting screens on show with made-up data, without a server's record. Show takes a
 * name, fills the event's wrapper or registers a SampleHunt, and only then opens the popup or
 * page, so the data is in place first. It answers false for a name it does not know.
 */
using HuntingSeason;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>PopupHuntingSeason (and -missions, -sale, -exchange), and the ThanksgivingHunt with a sample in its event's place.</summary>
public sealed class HuntExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // "PopupHuntingSeason-sale" splits into the popup's name and the tab "sale", which opens
        // the child "salePage". Without a dash the tab list is empty and the popup stays on the
        // page it opens with.
        switch (name.Split('-'))
        {
            case [nameof(PopupHuntingSeason), .. var tab]:
                Center.Instance.GetOrCreate<WrapperHuntingSeason>()!.Initialize(new()
                {
                    forceUpdate = true, remainTimeEnd = 9 * TimeServer.SecondsPerDay, bullets = 24, chickenThighs = 640, chickens = 16,
                    bulletTime = [20, 5], progressMission = [2, 4, 380], stageMission = [1, 1, 0],
                });
                var popup = PopupRoom.Open().GetPopup<PopupHuntingSeason>()!.ShowPopup2();
                if (tab is [var page]) popup.Delay(0.3f, () => popup.Object.Need<TabSelector>().Open(popup.Object.Find(page + "Page")!.Need<ITab>()));
                return true;
            case ["ThanksgivingHunt"]:
                Center.Instance.Add(new SampleHunt());
                Templates.Spawn("ThanksgivingHuntPage", PopupRoom.Open().Object.Parent);
                return true;
            default:
                return false;
        }
    }

    private sealed class SampleHunt : IThanksgivingHunt
    {
        private int _bullets = 30;

        public int[] RewardAmountChicken => [20, 5, 1];

        public string[] UI_REWARD_NORMAL_CHICKEN => ["UI5_Icon_Thigh", "UI5_Icon_Thigh", "egg"];

        /// <summary>
        /// Built once and kept, unlike the tables above, which are new arrays on each read; a count
        /// written here stays.
        /// </summary>
        public int[] PackBulletTime { get; } = new int[WrapperHuntingSeason.SHOP_KEY.Length];

        public BulletPackRow BulletPackOf(int row) => new(WrapperHuntingSeason.SHOP_KEY[row], WrapperHuntingSeason.SHOP_GAME_LIMITED_TIME[row], WrapperHuntingSeason.PACK_SHOP_PRICE[row]);

        /// <summary>
        /// At 1 it answers true and leaves 0; at 0 the first test fails and nothing is taken, so a
        /// shot cannot push the count below zero.
        /// </summary>
        public bool ShotBullet() => _bullets > 0 && _bullets-- > 0;

        /// <summary>
        /// Draws above NormalChicken are lowered to it, so no higher kind comes out.
        /// </summary>
        public int GetChickenToGen() => Math.Min(IThanksgivingHunt.NormalChicken, Rng.Looks.Range(0, 6));

        public int GetIDRewardNormalChicken(out int index) => index = Rng.Looks.Range(0, RewardAmountChicken.Length);

        public void AddBullet(int value, string action) => _bullets += value;

        public void AddThigh(int value, string action) => SetMessage($"{value} thighs for {action}");

        public void AddRewardByID(int ckID, int idRw) => SetMessage($"reward {idRw} of a chicken of kind {ckID}");

        public void SetMessage(string message) => Log.Info(message);
    }
}
