/*
 * Checks how long Templates keeps what it has read. A template goes when a scene opens after long
 * disuse, not in the middle of a scene, and asking for it by name later makes it anew. Weak
 * references and forced collections show whether it is really gone, so no strong reference may
 * linger in the test.
 */
using System.Runtime.CompilerServices;

namespace Quorvel.Engine.Tests;

public class KeptTemplateTests : WorldTest
{
    [Fact]
    public void A_template_goes_when_scenes_change_and_nobody_has_used_it_for_long()
    {
        var old = MadeAndLeft("Rarity", """<Object tag="rare"/>""");
        var young = MadeAndLeft("Staple", "<Object/>");

        World.Run(299);
        // Asking counts as use: at the scene change Staple has rested for 2 seconds, Rarity for
        // 301.
        _ = Templates.Has("Staple");
        World.Run(2);
        Assert.True(IsThere(old), "It went in the middle of a scene");

        Scenes.Open("Next");

        Assert.False(IsThere(old));
        Assert.True(IsThere(young));
        Assert.Equal("rare", Templates.Get("Rarity").Tag);
    }

    [Fact]
    public void What_still_holds_a_template_and_who_asks_for_it_anew_have_the_same_one()
    {
        Templates.Read("Pellet", "<Object/>");
        var gun = Templates.Read("Gun", """<Object><Slingshot Stone="Pellet"/></Object>""").Need<Slingshot>();

        World.Run(301);
        Scenes.Open("Next");
        GC.Collect();

        // The gun still refers to the Pellet through Stone, so the lookup must give back that
        // object and not a second one.
        Assert.Same(gun.Stone, Templates.Get("Pellet"));
        Assert.Equal("Gun", Templates.NameOf(gun.Object));
    }

    // On its own, or the test itself would hold on to it.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference<SceneObject> MadeAndLeft(string name, string xml) => new(Templates.Read(name, xml));

    /// <summary>
    /// Kept out of line so that the target handed out here does not stay alive in the frame of the
    /// test.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static bool IsThere(WeakReference<SceneObject> template)
    {
        GC.Collect();
        return template.TryGetTarget(out _);
    }

    private sealed class Slingshot : Behaviour
    {
        public SceneObject Stone = null!;
    }
}
