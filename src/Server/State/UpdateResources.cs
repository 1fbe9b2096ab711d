/*
 * Leaves all handling of UPDATE_RESOURCES to ChangeHandler, giving only the event.
 */
namespace Quorvel.Server;

public sealed class UpdateResources() : ChangeHandler(Events.UPDATE_RESOURCES);
