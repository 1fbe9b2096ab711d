using System.Runtime.CompilerServices;

namespace Quorvel.Game.Tests.Flow;

/// <summary>What the player has left is forgotten, or an hour of play would fill the memory.</summary>
public sealed class LeftBehindTests : HomeTest
{
    /// <summary>A few singletons keep the last of their kind until the next one comes.</summary>
    private const double MostKept = 0.05;

    [Fact]
    public void Home_is_let_go_in_a_battle_and_the_battle_at_home()
    {
        StartAtHome(20);
        OpenHangar();
        var home = Everything();
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level7", Flight.Current);
        World.Run(12);
        AssertGone(home);
        var battle = Everything();
        ComeHomeAgain();
        AssertGone(battle);
    }

    // Both are methods of their own, so that nothing of theirs stays on the stack.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void OpenHangar()
    {
        HomeUIManager.Instance!.GetPopup<PopupSquad>()!.ShowPopup();
        World.Run(1);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<(string Kind, WeakReference Thing)> Everything() =>
        [.. Scenes.All.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAll<Behaviour>(alsoInactive: true))
            .Select(one => (one.GetType().Name, new WeakReference(one)))];

    private static void AssertGone(List<(string Kind, WeakReference Thing)> left)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        var kept = left.Where(one => one.Thing.IsAlive).Select(one => one.Kind).ToList();
        Assert.True(kept.Count <= left.Count * MostKept,
            $"{kept.Count} of {left.Count} are still held: "
            + string.Join(", ", kept.GroupBy(kind => kind).OrderByDescending(kind => kind.Count()).Take(12).Select(kind => $"{kind.Count()} {kind.Key}")));
    }
}
