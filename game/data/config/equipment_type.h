#pragma once

// The slots that gear is worn in. A strain is planted instead.
enum class EquipmentType { Hat, Tool, Clothing, Strain, Charm };
