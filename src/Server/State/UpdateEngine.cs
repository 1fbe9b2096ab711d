/*
 * Leaves all handling of UPDATE_ENGINE to ChangeHandler, giving only the event.
 */
namespace Quorvel.Server;

public sealed class UpdateEngine() : ChangeHandler(Events.UPDATE_ENGINE);
