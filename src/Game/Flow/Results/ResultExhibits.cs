/*
 * Stages a result popup by name with invented figures: Show sets the level, puts up sky and HUD,
 * has Fight fill the shared loot, then opens the popup on what Result builds.
 */
namespace Quorvel.Game.Flow;

/// <summary>The popups of a level over its sky: "gallery Win1" to "Win3", "Lose", "Revival", "Pause".</summary>
public sealed class ResultExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (name is not ("Win1" or "Win2" or "Win3" or "Lose" or "Revival" or "Pause")) return false;
        GameContext.CURRENTLEVEL = 3;
        Templates.Spawn("Sky").Need<ChangeBackground>().ShowWorld(1);
        var room = PopupRoom.Open();
        Templates.Spawn("LevelHud", room.Object);
        // Has to come before the popups are filled, because ResultSheet reads its score, gold and
        // finds from BattleLoot.Current.
        Fight();
        switch (name)
        {
            case "Lose": room.GetPopup<PopupGameLose>()!.Fill(Result(0)).ShowPopup(); break;
            case "Revival": room.GetPopup<PopupRevival>()!.SetGemRevival(20).ShowPopup(); break;
            case "Pause": room.GetPopup<PopupPause>()!.ShowPopup(); break;
            // The fourth character is the number of stars: "Win2" gives '2' - '0' = 2, and
            // Result(2) is a win with the first two stars earned.
            default: room.GetPopup<PopupGameComplete>()!.Fill(Result(name[3] - '0')).ShowPopup(); break;
        }
        return true;
    }

    private static LevelResult Result(int stars) =>
        new(stars > 0, 3, GameContext.DIFFICULT_NOMAL, [stars > 0, stars > 1, stars > 2], stars > 0 ? 100 : 71, 100, 94, 48_250)
        {
            Gifts = stars == 3 ? [new(ItemTypeEnum.Gold, 285), new(ItemTypeEnum.Energy, 120), new(ItemTypeEnum.Aircraft1Card, 2)] : [],
        };

    private static void Fight()
    {
        BattleLoot.Begin();
        foreach (var (item, amount) in new[] { (ItemTypeEnum.Gold, 1_250), (ItemTypeEnum.Gem, 3), (ItemTypeEnum.Energy, 100), (ItemTypeEnum.Aircraft1Card, 2) })
            BattleLoot.Current.Add(item, amount, default);
    }
}
