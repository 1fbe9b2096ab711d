using System.Text.RegularExpressions;

namespace Quorvel.Game.Core;

/// <summary>"gallery DeveloperConsole": open, on what the services say when they start.</summary>
public sealed class DeveloperConsoleExhibit : IExhibit
{
    public void Show()
    {
        DeveloperConsole.Start().Toggle();
        Templates.Spawn("Services");
    }
}
