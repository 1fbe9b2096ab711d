/*
 * Plays the fights that Fights lists to their end and checks which word stands on the sky. Open
 * starts a fight, Win or EndLevel ends it, and World.Run lets the game time pass in which the word
 * comes up. Written then reads three flags at once, so a missing word and a second word fail
 * alike. The last test ends no fight: it switches the signs on by hand and compares their bounds
 * with their neighbours.
 */
using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests.Flow;

/// <summary>What is written large on the sky of a level.</summary>
public class SkyWordsTests : LevelTest
{
    private static FxWaveInGameController Sky => FxWaveInGameController.Instance!;

    /// <summary>
    /// The order is victory, defeat, clan war, and the expected tuples rely on it.
    /// </summary>
    private static (bool Victory, bool Defeat, bool ClanWar) Written => (Sky.victory.Active, Sky.defeat.Active, Session.popupClanWar!.Active);

    [Theory]
    [MemberData(nameof(Fights))]
    public void Every_victory_has_its_word(Mode mode, string typeEvent)
    {
        Open(mode, typeEvent);
        Win();
        World.Run(1.2);
        Assert.Equal((true, false, false), Written);
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void Every_defeat_has_its_word(Mode mode, string typeEvent)
    {
        Open(mode, typeEvent);
        // Who may come back has not lost yet.
        if (Session.Rules.IsCampaign || typeEvent == TypeEvent.ClimbTower) return;
        Session.levelManagerNew!.EndLevel(false);
        World.Run(0.4);
        // Rules that allow a loss give (false, true, false), the others (false, false, true): one
        // word in either case.
        Assert.Equal((false, Session.Rules.CanBeLost, !Session.Rules.CanBeLost), Written);
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void The_word_of_an_end_stays_until_what_comes_next(Mode mode, string typeEvent)
    {
        Open(mode, typeEvent);
        // In the campaign that is too few: the ship flies off as after a victory.
        Win(killed: 1);
        World.Run(1.2);
        var waited = 0f;
        // If nothing takes over, the loop runs to 20 seconds, and the range below, which ends at
        // 19, makes that a failure.
        for (; waited < 20 && MainScene.Instance is { IsLeaving: false } && PopupStack.IsTopType(typeof(PopupInGame)); waited += 0.1f)
        {
            Assert.True(Written is not (false, false, false), $"Nothing is written after {waited:0.0} more seconds");
            World.Run(0.1);
        }
        Assert.InRange(waited, 0, 19);
    }

    [Fact]
    public void Words_signs_and_lessons_of_a_fight_leave_each_other_room()
    {
        Open();
        var lesson = Scenes.Find<LineLesson>()!.Word.GetInChildren<Picture>(alsoInactive: true)!;
        var sign = EffectList.Instance!.WarningBoss!.GetInChildren<Sprite>(alsoInactive: true)!;
        foreach (var look in (SceneObject[])[Sky.wave, Sky.boss])
        {
            (Sky.child.Object.Active, Sky.child.Object.LocalScale, look.Active, Sky.letters.LocalPosition) = (true, Vector2.One, true, look.LocalPosition);
            var labels = Sky.letters.GetAll<Label>().Concat(look.GetAll<Label>()).Select(label => label.WorldBounds).ToList();
            Assert.True(labels.Max(place => place.Max.Y) < sign.Object.Position.Y - sign.Size.Y / 2, $"The sign lies on {look.Name}");
            Assert.True(labels.Min(place => place.Min.Y) > lesson.WorldBounds.Max.Y, $"The lesson lies on {look.Name}");
            // Switched off again so that the next look is measured alone.
            look.Active = false;
        }
        var finds = PanelUITop.Instance!.gridItemReward!;
        // Half the width stands for the right edge, which holds while the words are centred on x =
        // 0.
        Assert.True(Sky.words.Size.X / 2 <= finds.Object.LocalPosition.X - finds.Cell.X / 2, "The finds lie on the words");
    }
}
