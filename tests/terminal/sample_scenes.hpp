#pragma once

// Two small scenes that use everything the driver can do: "SampleTitle" asks for a name and leads to "SampleLobby".
void RegisterSampleScenes();
