/*
 * Crowds home with entries, notices and chat for a look at its fullest layout. Fill stops each
 * shown group of entries, spawns samples into it and turns all its children on; then it lights the
 * tabs and sends two chat messages.
 */
namespace Quorvel.Game.Flow;

/// <summary>Home as crowded as it can get: every entry and tab that it knows, and samples of those that features bring.</summary>
internal static class FullHome
{
    private static readonly (HomePlace Place, string Sprite, string Term)[] Samples =
    [
        (HomePlace.Left, "menu_shop", "title_sale"), (HomePlace.Left, "menu_drone", "title_upgrade_Wingman"), (HomePlace.Left, "menu_wing", "title_wing"),
        (HomePlace.Right, "menu_snow", "title_christmas"), (HomePlace.Right, "menu_tower", "floor"), (HomePlace.Right, "menu_event", "title_weekly"),
        (HomePlace.Bar, "menu_vip", "title_battle_pass"), (HomePlace.Bar, "menu_planet", "title_exploration"),
    ];

    public static void Fill(PopupHome home)
    {
        foreach (var place in home.Object.GetAll<HomeEntries>().Where(place => place.ShowsThem))
        {
            // The group is switched off and stopped first, so that its own running work doesn't
            // compete with the changes below.
            place.Enabled = false;
            place.StopAll();
            // The bar is filled up to four: with three entries it gets one sample, with four or
            // more none. The sides take all of theirs, as Samples.Length is no real limit.
            foreach (var (_, sprite, term) in Samples.Where(sample => sample.Place == place.Place)
                .Take(place.Place == HomePlace.Bar ? 4 - place.All.Count : Samples.Length))
            {
                var sample = Templates.Spawn("HomeIcon", place.Object);
                (sample.Need<Button>().Sprite, sample.Child("text")!.Need<Label>().Term) = (sprite, term);
            }

            // The index runs over own entries and samples alike, so children 0, 3, 6 and so on
            // carry a notice. Each child needs a "notice" object.
            foreach (var (index, entry) in place.Object.Children.Index()) (entry.Active, entry.Child("notice")!.Active) = (true, index % 3 == 0);
        }

        var tabs = home.tabNavigator;
        foreach (var thing in (SceneObject[])[tabs.bChat, tabs.bBubble, tabs.nNoticeShop, home.socialRow, home.Object.Child("fold")!]) thing.Active = true;
        Messages.Send(ChatNews.UpdateChatRealtime, new Chat { type = Chat.World, name = "Mira", content = "Anybody up for a duel?" });
        Messages.Send(ChatNews.UpdateChatRealtime, new Chat { type = Chat.World, name = "Okko", content = "/Emo1_7" });
    }
}
