namespace Quorvel.Game.Flow;

/// <summary>What takes long at its first use and what the first scenes use, done aside while the driver makes the window.</summary>
public static class HeadStart
{
    public static void Begin()
    {
        Task.Run(() => Classes.That<IGameStart>().Any());
        Task.Run(() =>
        {
            StoredJson.Learn<SCClientConfig>();
            StoredJson.Learn<SCVersionConfig>();
            StoredJson.Learn<RemoteConfigData>();
        });
        Task.Run(() => (Comparer<SortingLayer>.Default, Products.VipPoints));
        Task.Run(DataSaveLoad.Learn<List<LocalReminders.Reminder>>);
    }
}
