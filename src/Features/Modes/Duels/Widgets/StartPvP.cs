namespace Quorvel.Game.Modes;

/// <summary>For developers: opens the lobby, and makes the save rich and far enough for every match.</summary>
public sealed class StartPvP : Behaviour
{
    private const int Gold = 2_000_000;

    public static void Enrich()
    {
        Purse.Gold.Become(Gold);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, GameContext.TOTAL_LEVEL);
        CacheGame.SetMaxLevel3Difficult(GameContext.TOTAL_LEVEL);
    }

    public void B_GoToPvP_Click() => DuelScreens.Get<PopupMainPvP1v1>()?.ShowPopupReplace(canBack: true);

    public void B_Add_Gold_Click() => Enrich();
}

/// <summary>For developers: renames the player at the server.</summary>
public sealed class PlayerInfoPvP : Behaviour
{
    public TextInput InputChangeName = null!;
    public Picture InputChangeNameSprite = null!;

    public void B_ChangeName_Click() => InputChangeNameSprite.Object.Active = true;

    public void B_ChangeAvatar_Click() => StartPvP.Enrich();

    public void B_GoToPvP_Click() { }

    public void B_Close_Click()
    {
        new CSChangeProfile("", InputChangeName.Text).Send(false);
        Object.Active = false;
    }
}
