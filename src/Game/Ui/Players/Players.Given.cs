namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public abstract partial class OwnerFedRankList<TRow>
{
    public void OnLoadWorldRank(Message message) => typeLoadRank = WorldBoard;

    public void OnLoadedCacheWorldRank(Message message) => typeLoadRank = WorldBoard;

    public void OnLoadLocalRank(Message message) => typeLoadRank = LocalBoard;

    public void OnLoadFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    public void OnLoadedCacheWorldMegaRank(Message message) => (typeLoadRank, loadRank) = (WorldBoard, WorldPvp);

    public void OnLoadedWorldMegaRank(Message message) => loadRank = WorldPvp;
}

public sealed partial class InfiniteItemGeneralInfo
{
    /// <summary>A free place.</summary>
    public void SetEmptyInfo() => ShowNobody("");

    /// <summary>Tries how a long name is cut.</summary>
    public void Test3Cham() => lName.CheckAndSetLongText(test3Cham);

    /// <summary>Somebody who is not to be known yet.</summary>
    public void SetAnonymous() => ShowNobody(Hidden);

    private void ShowNobody(string text)
    {
        ShowName(text, vipLevel: 0);
        lIdAndTeam.Text = text;
        uiAvatar.Show(null);
        uiFrame.Show(0);
        rankvip.Object.Active = lTeamExtra.Object.Active = lOnline.Object.Parent!.Active = false;
        (sFlag.Object.Active, sFlag.Tint) = (true, Faint);
    }
}

public sealed partial class InfiniteListPopulatorLocal
{
    public void OnLoadedCacheLocalRank(Message<int> message)
    {
        typeLoadRank = LocalBoard;
        Note(nameof(OnLoadedCacheLocalRank));
        if (message.Data != 1) Note("loadRank : " + loadRank);
    }

    public void OnLoadedCacheFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    /// <summary>With the number 1 as its data, the board is shown anew even if it is there already.</summary>
    public void OnLoadedCacheLocalMegaRank(Message<int> message)
    {
        OnLoadedCacheLocalRank(message);
        if (!Destroyed && (message.Data == 1 || loadRank != LocalPvp)) LoadedCacheLocalRankPVP();
    }

    public void OnLoadedCacheFacebookMegaRank(Message message) => (typeLoadRank, loadRank) = (FriendsBoard, FriendsPvp);

    public void OnLoadedFacebookMegaRank(Message message) => loadRank = FriendsPvp;

    public void LoadedCacheLocalRankPVP() => Load(nameof(LoadedCacheLocalRankPVP), LocalPvp, listLocalPlayerPVP);

    public void LoadedCacheLocalRank() => Load(nameof(LoadedCacheLocalRank), Local, listLocalPlayer);
}
