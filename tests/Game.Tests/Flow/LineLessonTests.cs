using Quorvel.Game.Combat;
using Quorvel.Game.Flow;

namespace Quorvel.Game.Tests;

public sealed class LineLessonTests : GameTest
{
    [Fact]
    public void The_first_marked_line_is_explained_once()
    {
        Flight.Choose(Flight.OnMap());
        BattleState.Begin();
        var lesson = Join();
        World.Run(0.5);
        Assert.False(lesson.Word.Active);

        var warning = Templates.Read("Warning", """<Object><ShownDanger/><LineDrawer Picture="warning_way" Points="0,0 0,-12"/></Object>""").Copy();
        World.Run(0.5);
        Assert.True(lesson.Word.Active);
        World.Run(3);
        Assert.False(lesson.Word.Active);

        var later = Join();
        World.Run(0.5);
        Assert.False(later.Word.Active);
        warning.Destroy();
    }

    private static LineLesson Join()
    {
        var lesson = Templates.Spawn("FlightLessons").Get<LineLesson>()!;
        lesson.JoinLevel(null!);
        return lesson;
    }
}
