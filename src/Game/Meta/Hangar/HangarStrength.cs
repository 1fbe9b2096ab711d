/*
 * Fills a fixed set of rows from two lists matched by index, so next needs an entry for each shown
 * one of now. Rows beyond the list are hidden.
 */
namespace Quorvel.Game.Meta;

/// <summary>What something can do now and what the next level brings, line by line.</summary>
public sealed class HangarStrength : Behaviour
{
    public SceneObject[] Lines = [];
    public Label[] Names = [], Now = [], Next = [];

    public void Show(IReadOnlyList<(string Term, int Value)> now, IReadOnlyList<(string Term, int Value)>? next)
    {
        for (var i = 0; i < Lines.Length; i++)
        {
            Lines[i].Active = i < now.Count;
            if (i >= now.Count) continue;
            Names[i].Text = LocalizationManager.GetTranslation(now[i].Term);
            Now[i].Number = now[i].Value;
            // 1200 now and 1350 next gives "+150"; no next list, or no gain, leaves it blank.
            var gain = next == null ? 0 : next[i].Value - now[i].Value;
            Next[i].Text = gain > 0 ? $"+{gain:N0}" : "";
        }
    }
}
