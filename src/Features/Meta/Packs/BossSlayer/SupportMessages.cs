/*
 * Takes in the server's support-pack lists and settles claims on their rewards. A list that holds
 * offers replaces the one in IAPPackManager, and a reward that is ready sets the static Waiting
 * flag, which Source reads and clears when it is given a home. A claim travels as
 * CSUpdateStateBossSlayerPack, and its answer arrives under the same event name, goes through
 * BossSlayerTracks.Answer and is then passed on as messages.
 */
namespace Quorvel.Game.Meta;

/// <summary>The three boss-slayer tracks, and the pack of each world. A list that is empty changes nothing.</summary>
public sealed class SCSupportPack : SCMessage
{
    private static readonly PerRun<bool> Waiting = new(() => false);

    public List<ItemShop>? packSupportGold, packSupportGem, packSupportEnergy, listShopUnlockWord;

    /// <summary>
    /// The index counts places in the whole reward list, before any filtering, because WorldOf
    /// turns that place into the world the reward needs. An offer that is not bought gives false at
    /// once.
    /// </summary>
    public static bool CheckHaveReward(ItemShop offer, bool isBought, int world) =>
        isBought
            && offer.rewards.Where((reward, index) => reward.data == BossSlayerTracks.Open && world >= BossSlayerTracks.WorldOf(index, offer.rewards.Count))
                .Any();

    public override string GetEvent() => Net.Events.SUPPPORT_PACK;

    public override void OnData()
    {
        var packs = IAPPackManager.Instance;
        // Runs while IAPPackManager still holds the former lists; a missing list counts as empty
        // here.
        ItemShop.KeepBought(((List<ItemShop>?[])[packSupportGold, packSupportGem, packSupportEnergy, listShopUnlockWord]).SelectMany(list => list ?? []));
        if (packSupportGold is { Count: > 0 }) packs.packSupportGold = packSupportGold;
        if (packSupportGem is { Count: > 0 }) packs.packSupportGem = packSupportGem;
        if (packSupportEnergy is { Count: > 0 }) packs.packSupportEnergy = packSupportEnergy;
        if (listShopUnlockWord is { Count: > 0 }) packs.listShopUnlockWord = listShopUnlockWord;
        Waiting.Value = BossSlayerTracks.HasReward(packSupportGold) || BossSlayerTracks.HasReward(packSupportGem)
            || BossSlayerTracks.HasReward(packSupportEnergy);
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, Waiting.Value);
        // A home still in startup gets the popup now; otherwise the flag stays set until Enqueue
        // is called.
        if (HomeUIManager.Instance is { startup.completed: false } home) new Source().Enqueue(home);
        Messages.Send(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER);
    }

    /// <summary>It comes with the login, before there is a home, so it waits for the next visit.</summary>
    public sealed class Source : IStartupSource
    {
        public void Enqueue(HomeUIManager home)
        {
            // Asked again, since the reward may have been claimed after the flag was set.
            if (Waiting.Value && BossSlayerTracks.HasAnyReward())
                home.EnqueuePopup(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupBossSlayerPack), null));
            Waiting.Value = false;
        }
    }
}

/// <summary>Claims one reward of a track.</summary>
public sealed class CSUpdateStateBossSlayerPack(string key, int indexPack, int indexElement) : CSMessage
{
    public string key = key;
    public int indexPack = indexPack, indexElement = indexElement;

    public override string GetEvent() => Net.Events.UPDATE_STATUS_SUPPPORT_PACK;
}

/// <summary>The answer to a claim.</summary>
public sealed class SCUpdateStateBossSlayerPack : SCMessage
{
    public string? key;
    public int indexPack, indexElement;

    public override string GetEvent() => Net.Events.UPDATE_STATUS_SUPPPORT_PACK;

    public override void OnData()
    {
        // Reset before the checks, so that an answer turned down below resets it too.
        ElementBossSlayerPack.isClick = false;
        if (key == null || !BossSlayerTracks.Answer(this)) return;
        Messages.Send(MessageID.UPDATE_STATE_BOSS_SLAYER_PACK, (key, indexPack, indexElement));
        Messages.Send(BossSlayerTracks.ClaimedInTab, (key, indexPack, indexElement));
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, BossSlayerTracks.HasAnyReward());
    }
}
