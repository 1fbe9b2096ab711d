using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests.Flow;

/// <summary>What is written large on the sky of a level.</summary>
public class SkyWordsTests : LevelTest
{
    private static FxWaveInGameController Sky => FxWaveInGameController.Instance!;

    [Theory]
    [MemberData(nameof(Fights))]
    public void No_mode_ends_without_a_word(Mode mode, string typeEvent)
    {
        foreach (var isWon in (bool[])[true, false])
        {
            Open(mode, typeEvent);
            // Who may come back has not lost yet.
            if (!isWon && (Session.Rules.IsCampaign || typeEvent == nameof(TypeEvent.ClimbTower))) return;
            Session.levelManagerNew!.EnemyKilled["Wasp"] = 10;
            Session.levelManagerNew.EndLevel(isWon);
            World.Run(isWon ? 1.2 : 0.4);
            Assert.Equal((isWon, !isWon && Session.Rules.CanBeLost, !isWon && !Session.Rules.CanBeLost),
                (Sky.victory.Active, Sky.defeat.Active, Session.popupClanWar!.Active));
        }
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
            look.Active = false;
        }
        var finds = PanelUITop.Instance!.gridItemReward!;
        Assert.True(Sky.words.Size.X / 2 <= finds.Object.LocalPosition.X - finds.Cell.X / 2, "The finds lie on the words");
    }
}
