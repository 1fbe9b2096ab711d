namespace Quorvel.Game.Net;

/// <summary>An engine was gained, removed or made better.</summary>
public sealed class CSUpdateEngine() : ChangeReport("", "")
{
    public int type;
    public int index;
    public string value = "";
    public string actionType = "";

    /// <summary>What stood at the place before.</summary>
    public string engine = "";
    public string[] listEngineSacrificed = [];
    public int percent;
    public int newVersion = 2;

    public CSUpdateEngine Set(string[] listEngineSacrificed, int percent, string preEngine)
    {
        (this.listEngineSacrificed, this.percent, engine) = (listEngineSacrificed, percent, preEngine);
        return this;
    }

    public override string GetEvent() => "update_engine";
}
