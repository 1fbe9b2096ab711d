using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

// Places for what a platform may need: a cache of its statistics, settings of its crash reports, an id of its devices. A desktop needs none.
public sealed class CacheFireBase;
