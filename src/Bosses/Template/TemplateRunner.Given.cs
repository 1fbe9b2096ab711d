using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class TemplateRunner
{
    /// <summary>The named entry now and every so many seconds, each time that of the phase it is in by then.</summary>
    public void LoopActionNormal(string nameAction, float timeToLoop) => _ = Run(StartLoopActionNormal(nameAction, timeToLoop));

    /// <summary>Pass after pass through the list of its phase.</summary>
    public void LoopActionNormalRandom() => _ = Run(StartLoopActionNormalRandom());

    private IEnumerator StartLoopActionNormal(string nameAction, float timeToLoop)
    {
        while (Find(nameAction, inOverride: false) is { } entry)
        {
            Perform(entry);
            yield return Wait.Seconds(timeToLoop);
        }
    }

    private IEnumerator StartLoopActionNormalRandom() => LoopActionRandom();
}
