/*
 * Plays one clan war through the game's own screens against a running host, from founding a team
 * to the result of a collection day. Each step presses a button and takes the popup that it
 * brings, while Host.Pass moves the server's calendar to the next stage of the war. Fly then plays
 * the level itself, second by second, until the session is leaving.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;
using Quorvel.Game.Kit;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

public sealed partial class ClanOverTheLineTests
{
    [Fact]
    public async Task The_player_signs_up_flies_the_collection_day_and_comes_back_to_its_result()
    {
        // One member is enough for the war here, so a team of one can sign up.
        await Tune("clan_war", """{ "leastMembers": 1, "pool": 1000000, "diligence": [0, 0] }""");
        await Host.Pass(TimeSpan.FromDays(3));
        Start();
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        form.inputName.Text = "Night Owls";
        Do<LobbyTeamPopup>(Do<PopupClanCongratulation>(form.Accept).OnClickBtnBack);
        var hub = Do<ContentWar>(Lobby.OpenTeamWar);
        Assert.Equal((true, false), (hub.intro.InPlay, hub.dayCollection.InPlay));
        Do<ContentWar>(hub.intro.ButtonJoin);
        Assert.Equal(ScriptLocalization.msg_team_will_participate, hub.intro.lStatus.Text);

        await Host.Pass(TimeSpan.FromDays(2));
        // The page does not change with the server's day alone; the game asks for the war's state
        // again before the pages are compared.
        Do<ContentWar>(() => new CSClanWarInfo().Send(false));
        Assert.Equal((false, true), (hub.intro.InPlay, hub.dayCollection.InPlay));
        var start = Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(hub.dayCollection.ButtonFight));
        var gold = CacheGame.GetTotalCoin();
        start.ButtonStart();
        start.ButtonStart(); // waits for the answer to the first
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        await Host.Pass(TimeSpan.FromMinutes(2));
        Fly();
        Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
        // A new day has its own greetings.
        for (var tries = 0; tries < 20 && Shown != nameof(PopupCompleteClanWar); tries++)
        {
            // Closes whatever lies on top, except the home and team screens. With nothing on the
            // stack the pattern does not match, and the loop just settles and looks again.
            if (PopupStack.Peek() is not (PopupHome or SubPopupTeam) and { } other) other.OnClickBtnBack();
            Settle();
        }

        // The result is already on screen, so the action is empty and Do merely hands over the
        // popup.
        var result = Do<PopupCompleteClanWar>(() => { });
        Assert.Equal((ScriptLocalization.complete, true), (result.lTitle.Text, result.listTickTarget[0].Active));
        Assert.True(CacheGame.GetTotalCoin() >= gold + 2000);
        Do<ContentWar>(result.OnClickBtnBack);
        Assert.Equal((2, 1), (CachePvp.levelChoose, CachePvp.clanwarInfo!.info!.runes.Sum(rune => rune.amount)));
    }

    /// <summary>All enemies fall as they come.</summary>
    private static void Fly()
    {
        // Stops when the session is leaving or gone, and after 400 seconds at the latest, so a
        // level that cannot be finished does not hang the test.
        for (var second = 0; second < 400 && MainScene.Instance is { IsLeaving: false } session; second++)
        {
            AllPlayerManager.Ship?.HoldActiveShield(session);
            // Goes through a copy, since a death may change the list of living enemies while it is
            // being read.
            foreach (var enemy in LevelManager.Instance!.AliveEnemy.ToArray()) enemy.Die(EnemyKilledBy.Player);
            World.Run(1);
        }
    }
}
