/*
 * Checks that a retry keeps the loading wheel up for a minimum time: the handler refuses at once,
 * inside TryAgain, yet the wheel still turns after 0.5 seconds and "offline" returns only by 1
 * second.
 */
using Quorvel.Game.Ui;

namespace Quorvel.Game.Tests.Ui;

public sealed class ListStatusTests : GameTest
{
    [Fact]
    public void Whoever_tries_again_sees_the_wheel_turn_however_fast_the_refusal_comes()
    {
        var list = (ListStatus)new SceneObject("list").Add(new ListStatus { Empty = new("empty"), Loading = new("wheel"), NoConnection = new("offline") });
        list.Retried.Add(() => list.Show(ListLook.NoConnection));
        list.Show(ListLook.NoConnection);
        list.TryAgain();
        World.Run(0.5);
        Assert.Equal((true, false), (list.Loading!.Active, list.NoConnection!.Active));
        World.Run(0.5);
        Assert.Equal((false, true), (list.Loading.Active, list.NoConnection.Active));
    }
}
