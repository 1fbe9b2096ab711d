namespace Quorvel.Game.Core;

/// <summary>Hangs copies of templates under a parent, and keeps long names inside their labels.</summary>
public static class YarrokmExtension
{
    public static SceneObject AddChildKeepState(this SceneObject parent, SceneObject template)
    {
        var child = template.Copy(parent);
        child.LocalPosition = Vector2.Zero;
        child.LocalRotation = 0;
        child.LocalScale = Vector2.One;
        return child;
    }

    public static SceneObject AddChildDisable(this SceneObject parent, SceneObject template)
    {
        var child = parent.AddChildKeepState(template);
        child.Active = false;
        return child;
    }

    /// <summary>Shows the text and ends it in "..." where the label has no more room.</summary>
    public static void CheckAndSetLongText(this Label label, string content)
    {
        if (string.IsNullOrWhiteSpace(content)) return;
        label.Fit = TextFit.Cut;
        label.Text = content.TrimEnd('\n', '\r');
    }
}
